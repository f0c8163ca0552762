namespace Tarvo.Game.Server.Connection;

public sealed class ConnectionViewModel(SFSEvent e) : ServerResponse
{
    public readonly bool Success = e.Get<bool>("success");

    /// <summary>Why there is no connection.</summary>
    public readonly string ErrorMessage = e.Get<string>("errorMessage") ?? "";
}

public sealed class CryptoInitViewModel(SFSEvent e) : ServerResponse
{
    public readonly bool IsSuccess = e.Get<bool>("success");
}

public sealed class LoginViewModel(SFSEvent e) : ServerResponse
{
    public readonly bool Success = !e.Has("success") || e.Get<bool>("success");
    public readonly DataSFSModel? Data = e.Get<SFSObject>("data") is { } data ? new(data) : null;

    public sealed class DataSFSModel(SFSObject o)
    {
        /// <summary>Lets the sign-in service recognise the player next time.</summary>
        public readonly string? RefreshToken = o.Text("gpgsRefreshToken");
    }
}

public sealed class ConnectionLostViewModel(SFSEvent e) : ServerResponse
{
    /// <summary>One of <see cref="LossReason"/>.</summary>
    public readonly string Reason = e.Get<string>("reason") ?? LossReason.Unknown;
}

public sealed class PingPongViewModel(SFSEvent e) : ServerResponse
{
    /// <summary>In milliseconds.</summary>
    public readonly int LagValue = e.Get<int>("lagValue");
}

public sealed class AdminMessageViewModel(SFSEvent e) : ServerResponse
{
    public readonly string? Message = e.Get<string>("message");
    public readonly SFSObject? Data = e.Get<SFSObject>("data");
}

public sealed class ModeratorMessageViewModel(SFSEvent e) : ServerResponse
{
    public readonly string? Message = e.Get<string>("message");
}
