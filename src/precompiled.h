#pragma once

// What nearly every file includes, compiled once.
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>
