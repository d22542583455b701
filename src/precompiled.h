#pragma once

// What nearly every file includes, compiled once.
#include "runtime/App.h"
#include "runtime/Value.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>
