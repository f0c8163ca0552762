namespace Tarvo.Game.Platform;

/// <summary>How a load or a show ended. 1000 to 1015 are the client's own verdicts; the rest come from the ad network.</summary>
public enum StatusCode
{
    Success = 0,
    NotSupported = 1000, UnknownError, FullScreenAdAlreadyOnScreen, NotInitiatedYet, PlaceNotExist, AdUnitNotExist, AdUnitDisabled,
    AdUnitFrequencyNotReady, AdPlaceFrequencyNotReady, AdNetworkSDKNotInitialized, LoadInProgress, MaxDisplayCountReached,
    AdAlreadyScreen, AdNotLoadedYetForShowing, UserSkipped, AdUnitTypeMismatch,
    Unspecified = -1, NoFill = 204, AdLoadFailed = -5001, AdDisplayFailed = -4205, NetworkError = -1000, NetworkTimeout = -1001,
    NoNetwork = -1009, FullscreenAdAlreadyShowing = -23, FullscreenAdNotReady = -24, NoActivity = -5601, DontKeepActivitiesEnabled = -5602,
}

/// <summary>A load names no place: one ad unit serves many.</summary>
/// <param name="Ad">What the network has just loaded, if anything.</param>
public sealed record AdLoadCompleteArgs(StatusCode Status, Ads.AdInfo? Ad = null)
{
    public bool IsSuccess => Status == StatusCode.Success;
    public override string ToString() => $"Status:{Status} AdUnitId:{Ad?.AdUnitId} AdFormat:{Ad?.AdFormat} NetworkName:{Ad?.NetworkName}";
}

public sealed record AdShowCompleteArgs(StatusCode Status, string Place)
{
    public bool IsSuccess => Status == StatusCode.Success;
    public override string ToString() => $"{nameof(AdShowCompleteArgs)}: Place = {Place}, Status = {Status}";
}
