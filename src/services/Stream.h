#pragma once

#include "ChatFrame.h"

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/core/EventDispatcher.h"
#include "runtime/net/Http.h"
#include "runtime/net/TcpSocket.h"

namespace game {

/**
 * The connection to the chat server. It logs in by itself, sends keep-alives and reconnects after a loss. What the
 * server sends arrives as a StreamEvent. The sending methods return 1 when the message has gone out and 0 when not.
 */
class Stream final : public EventDispatcher {
public:
    static Stream& getInstance() { return single<Stream>(); }

    Stream();

    /** Takes { uid, name, groupID, configURL, vipLevel }, connects and logs in. */
    void Init(const Value& account);
    void Release();
    /** The player's new name or guild. When not logged in, they are sent with the next login. */
    int ResetAccount(
        const std::string& userID, const std::string& userName, const std::string& group = "", int login = 1);

    int SocketMessage(const std::string& text, int code, const std::string& targetID = "");
    int SetUserVip(int level);

    int EnterGroup(const std::string& group);
    int LeaveGroup();
    int MapSendMove(double x, double y, double z, double targetX, double targetY, double targetZ);
    int MapSendBodyChange(const std::string& body);
    int MapSendAddPlayer(
        const std::string& text, double x, double y, double z, double targetX, double targetY, double targetZ);
    int MapSendDelPlayer();
    int MapSendLevelChange(int level);
    int MapSendPlayAction(const std::string& action, double angle);
    int MapSendSpeedChange(double speed);

    // The message codes: S is sent by the client, R is the answer to it, C is what other clients receive.
    static constexpr int PACKAGECODE_HEART = 0;
    static constexpr int PACKAGECODE_WORLD = 1;
    static constexpr int PACKAGECODE_GROUP = 2;
    static constexpr int PACKAGECODE_PERSON = 3;
    static constexpr int PACKAGECODE_URL = 4;
    static constexpr int PACKAGECODE_LOGIN = 9;
    static constexpr int PACKAGECODE_LOGOUT = 10;
    static constexpr int PACKAGECODE_LOGINR = 11;
    static constexpr int PACKAGECODE_WORLDC = 12;
    static constexpr int PACKAGECODE_GROUPC = 13;
    static constexpr int PACKAGECODE_WORLDR = 14;
    static constexpr int PACKAGECODE_GROUPR = 15;
    static constexpr int PACKAGECODE_PERSONC = 16;
    static constexpr int PACKAGECODE_PERSONR = 17;
    static constexpr int PACKAGECODE_ENTERGROUP = 23;
    static constexpr int PACKAGECODE_ENTERGROUPR = 24;
    static constexpr int PACKAGECODE_ENTERGROUPC = 25;
    static constexpr int PACKAGECODE_MOVE = 26;
    static constexpr int PACKAGECODE_MOVEC = 27;
    static constexpr int PACKAGECODE_BODYCHANGE = 28;
    static constexpr int PACKAGECODE_BODYCHANGEC = 29;
    static constexpr int PACKAGECODE_ADDPLAYERC = 30;
    static constexpr int PACKAGECODE_DELPLAYERC = 31;
    static constexpr int PACKAGECODE_LEVELCHANGE = 48;
    static constexpr int PACKAGECODE_LEVELCHANGEC = 49;
    static constexpr int PACKAGECODE_ADDPLAYER = 50;
    static constexpr int PACKAGECODE_DELPLAYER = 51;
    static constexpr int PACKAGECODE_PLAYACTION = 52;
    static constexpr int PACKAGECODE_PLAYACTIONC = 53;
    static constexpr int PACKAGECODE_SPEEDCHANGE = 54;
    static constexpr int PACKAGECODE_SPEEDCHANGEC = 55;
    static constexpr int PACKAGECODE_SETVIPS = 62;
    static constexpr int PACKAGECODE_SETVIPR = 63;
    static constexpr int PACKAGECODE_SETVIPC = 64;
    static constexpr int PACKAGECODE_LEAVEGROUP = 65;
    static constexpr int PACKAGECODE_LEAVEGROUPR = 66;
    static constexpr int PACKAGECODE_LEAVEGROUPC = 67;
    static constexpr int PACKAGECODE_WORLDCMDS = 68;
    static constexpr int PACKAGECODE_WORLDCMDR = 69;
    static constexpr int PACKAGECODE_WORLDCMDC = 70;
    static constexpr int PACKAGECODE_GROUPCMDS = 71;
    static constexpr int PACKAGECODE_GROUPCMDR = 72;
    static constexpr int PACKAGECODE_GROUPCMDC = 73;
    static constexpr int PACKAGECODE_PERSONCMDS = 74;
    static constexpr int PACKAGECODE_PERSONCMDR = 75;
    static constexpr int PACKAGECODE_PERSONCMDC = 76;
    static constexpr int PACKAGECODE_UDPWORLDCMD = 77;
    static constexpr int PACKAGECODE_UDPGROUPCMD = 78;
    static constexpr int PACKAGECODE_UDPPERSONCMD = 79;
    static constexpr int PACKAGECODE_RELOGIN = 80;

    static constexpr double SOCKETHEARTTIME = 180000; // milliseconds

private:
    void loadConfiguration(const std::string& address);
    void onConfiguration();
    void connect();
    void onConnect();
    void onData();
    void onClose();
    void onFail(const std::string& reason);

    void startReconnecting();
    void reconnect();
    void stopReconnecting();

    void take(const ChatFrame& frame);
    int logIn();
    void sendHeartbeat();
    int sendCounted(int code, const std::string& payload = "");
    int send(int code, const std::string& payload = "", int id = 0);

    OnlyOne<Stream> onlyOne { "已经有一个实例被初始化了！" };

    std::string uid;
    std::string name;
    std::string groupID;
    int vipLevel = 0;
    bool isFirstLogin = true;

    struct Place {
        std::string domain;
        int port = 0;
        std::string gatewayHead; // written before the first frame of each connection
    };
    std::optional<Place> server; // none until the configuration has come
    Ref<HttpTransfer> configuration;
    TcpSocket socket;
    ChatFrameReader reader;
    std::uint32_t frameCounter = 0;

    double reconnectDelay = 0; // milliseconds; 0 while no series of attempts runs
    int attempts = 0;
    bool isReconnectOff = false;
};

}
