namespace Tarvo.Game.Tables.Voice;

static class VoiceChannels
{
    public static readonly Channel<VoiceAnswer> OnLogin = new(VoiceCmds.LOGIN, o => new(o));
    public static readonly Channel<VoiceAnswer> OnJoinRefused = new(VoiceCmds.JOIN, o => new(o));
    public static readonly Channel<VoiceRoster> OnRoster = new(VoiceCmds.ROSTER, o => new(o));
    public static readonly Channel<VoiceFrame> OnFrame = new(VoiceCmds.FRAME, o => new(o));
}

sealed class VoiceAnswer(SFSObject o) : ServerResponse
{
    public readonly string? Error = o.Text("error");
}

sealed class VoiceRoster(SFSObject o) : ServerResponse
{
    public readonly string Channel = o.Text("channel", "");
    public readonly string[] Names = o.Texts("names") ?? [];
}

sealed class VoiceFrame(SFSObject o) : ServerResponse
{
    public readonly string From = o.Text("from", "");
    public readonly byte[] Data = o.Bytes("data") ?? [];
}

public sealed class VoiceLoginRequest(string token) : AbstractSFSZoneRequest(VoiceCmds.LOGIN)
{
    public override SFSObject Params => new SFSObject().PutText("token", token);
}

public sealed class VoiceJoinRequest(string channel, string token) : AbstractSFSZoneRequest(VoiceCmds.JOIN)
{
    public override SFSObject Params => new SFSObject().PutText("channel", channel).PutText("token", token);
}

public sealed class VoiceFrameRequest(byte[] data) : AbstractSFSZoneRequest(VoiceCmds.FRAME)
{
    public override SFSObject Params => new SFSObject().PutBytes("data", data);
}

public sealed class VoiceLeaveRequest() : AbstractSFSZoneRequest(VoiceCmds.LEAVE);

public sealed class VoiceLogoutRequest() : AbstractSFSZoneRequest(VoiceCmds.LOGOUT);
