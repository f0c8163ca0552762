namespace Tarvo.Protocol.Names;

/// <summary>The voice relay, which is reached over the game's own connection.</summary>
public static class VoiceCmds
{
    /// <summary>With "token". The answer has an "error" when it is refused.</summary>
    public const string LOGIN = "voice_login";
    public const string LOGOUT = "voice_logout";

    /// <summary>With "channel" and "token". Only a refusal is answered so, with an "error"; else the roster comes.</summary>
    public const string JOIN = "voice_join";
    public const string LEAVE = "voice_leave";

    /// <summary>The "names" of all who are in the "channel"; none for a player who has just been taken out of it.</summary>
    public const string ROSTER = "voice_roster";

    /// <summary>One Opus packet as "data". The relay adds whom it is "from".</summary>
    public const string FRAME = "voice_frame";
}
