using System.Text;
using System.Text.Json;

namespace Tarvo.Game.Server.Connection;

/// <summary>An error of the game server, or one of the sign-in that the client found by itself.</summary>
public sealed class SFSErrorViewModel : ServerResponse
{
    const double DayMs = 24 * 60 * 60 * 1000;

    public readonly SFS_ERROR_CODES ErrorCode;
    public readonly LOGIN_ERRORS GenericErrorCode;
    public readonly BaseError? ErrorData;

    public SFSErrorViewModel(LOGIN_ERRORS genericErrorCode)
    {
        ErrorCode = SFS_ERROR_CODES.GENERIC_ERROR;
        GenericErrorCode = genericErrorCode;
    }

    public SFSErrorViewModel(SFSEvent e)
    {
        ErrorCode = (SFS_ERROR_CODES)e.Get<short>("errorCode");
        var message = e.Get<string>("errorMessage") ?? "";
        (GenericErrorCode, ErrorData) = ErrorCode switch
        {
            SFS_ERROR_CODES.GENERIC_ERROR => ReadGenericError(message),
            SFS_ERROR_CODES.ZONE_IS_FULL => (LOGIN_ERRORS.ZONE_IS_FULL, null),
            SFS_ERROR_CODES.SERVER_IS_FULL => (LOGIN_ERRORS.SERVER_IS_FULL, null),
            SFS_ERROR_CODES.USER_IS_BANNED => ReadBan(message),
            _ => (LOGIN_ERRORS.SFS_LOGIN_ERROR, null),
        };
    }

    // Base64 of {"errorCode": 100, "link": "..."}
    static (LOGIN_ERRORS, BaseError?) ReadGenericError(string message)
    {
        try
        {
            using var json = JsonDocument.Parse(Encoding.UTF8.GetString(Convert.FromBase64String(message)));
            var code = (LOGIN_ERRORS)json.RootElement.GetProperty("errorCode").GetInt16();
            if (code != LOGIN_ERRORS.FORCE_UPDATE) return (code, null);
            var link = json.RootElement.TryGetProperty("link", out var given) ? given.GetString() : null;
            return (code, new VersionError(link ?? GameConfigs.Instance.AppUrl));
        }
        catch (Exception e) when (e is FormatException or JsonException or KeyNotFoundException or InvalidOperationException)
        {
            GameEngine.Current.Log.Exception(e);
            return (LOGIN_ERRORS.SFS_GENERIC_LOGIN_ERROR_UNKNOWN, null);
        }
    }

    // Milliseconds until the end of the ban, then perhaps more after a "|". The last day of the calendar is room for the time zone.
    static (LOGIN_ERRORS, BaseError?) ReadBan(string message)
    {
        var now = GameEngine.Current.Time.UtcNow;
        return long.TryParse(message.Split('|')[0], out var left) && left >= 0 && left < (DateTime.MaxValue - now).TotalMilliseconds - DayMs
            ? (LOGIN_ERRORS.USER_BANNED, new BanError(now.AddMilliseconds(left).ToLocalTime()))
            : (LOGIN_ERRORS.SFS_LOGIN_ERROR, null);
    }
}

/// <summary>What else is known about an error.</summary>
public abstract class BaseError;

public sealed class BanError(DateTime openDate) : BaseError
{
    /// <summary>When the ban ends, in local time.</summary>
    public readonly DateTime OpenDate = openDate;
}

public sealed class VersionError(string link) : BaseError
{
    /// <summary>Where the player gets the version that the server asks for.</summary>
    public readonly string Link = link;
}
