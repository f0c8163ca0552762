namespace Tarvo.Protocol;

/// <summary>
/// Every number of the wire format. All of it was only tried against our own server; what another one does
/// differently is a change in this file.
/// A packet is a header byte, the length of its payload (2 or 4 bytes) and the payload, one keyed object.
/// </summary>
public static class Wire
{
    public const byte Binary = 0x80;
    public const byte Encrypted = 0x40;
    public const byte Compressed = 0x20;
    public const byte LongLength = 0x08;

    /// <summary>The largest payload before the handshake has named a limit.</summary>
    public const int FirstLimit = 65_535;

    /// <summary>More than this no server may ask a client to take.</summary>
    public const int LargestLimit = 16 << 20;

    /// <summary>A compressed payload may grow to this many times the limit.</summary>
    public const int InflateFactor = 4;

    public const int MaxDepth = 32;

    /// <summary>In all arrays and objects of a message together. An empty one takes 3 bytes on the wire and 80 in memory.</summary>
    public const int MostElements = 1_000_000;

    /// <summary>Longer strings, in bytes, go out as <see cref="SFSType.LongText"/>.</summary>
    public const int MaxText = 32_767;

    public const string ApiVersion = "1.7.0";
    public const string ClientName = "tarvo";

    /// <summary>Where the key is asked for over HTTPS; the answer is the Base64 of key and initial vector.</summary>
    public const string KeyPath = "/BlueBox/CryptoManager";
    public const string KeyField = "SessToken";
    public const int KeyBytes = 16;
}

/// <summary>The types of values and their codes.</summary>
public enum SFSType : byte
{
    Null = 0,
    Bool = 1,
    Byte = 2,
    Short = 3,
    Int = 4,
    Long = 5,
    Float = 6,
    Double = 7,
    Text = 8,
    Bools = 9,
    Bytes = 10,
    Shorts = 11,
    Ints = 12,
    Longs = 13,
    Floats = 14,
    Doubles = 15,
    Texts = 16,
    Array = 17,
    Object = 18,

    /// <summary>A string too long for <see cref="Text"/>. It reads back as one.</summary>
    LongText = 20,
}

public enum SFSVariableType : byte { NULL = 0, BOOL = 1, INT = 2, DOUBLE = 3, STRING = 4, OBJECT = 5, ARRAY = 6 }

/// <summary>Whom a message is for, its "c".</summary>
public enum WireTarget : byte { Platform = 0, Extension = 1 }

/// <summary>What a message is about, its "a".</summary>
public enum WireAction : short
{
    Handshake = 0,
    Login = 1,
    Logout = 2,
    JoinRoom = 4,
    RoomAdded = 6,
    Message = 7,
    RoomVariables = 11,
    UserVariables = 12,
    Extension = 13,
    SubscribeGroup = 15,
    UnsubscribeGroup = 16,
    SpectatorToPlayer = 17,
    Ping = 29,
    BuddyList = 200,
    BuddyAdded = 201,
    BuddyRemoved = 203,
    BuddyVariables = 204,
    BuddyOnline = 205,
    UserEntersRoom = 1000,
    UserCount = 1001,
    UserGone = 1002,
    RoomRemoved = 1003,
    UserLeavesRoom = 1004,
    Disconnected = 1005,
}

public enum WireMessageKind : byte { Public = 0, Private = 1, Moderator = 2, Administrator = 3 }

/// <summary>Why the server closes, its "dr".</summary>
public enum WireDisconnect : byte { Idle = 0, Kick = 1, Ban = 2 }
