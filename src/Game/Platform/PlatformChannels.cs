/*
 * Ties two server commands to typed channels; the push-registration reply's content is dropped, so
 * its arrival alone counts.
 */
using Tarvo.Game.Platform.Analytics;

namespace Tarvo.Game.Platform;

public static class PlatformChannels
{
    public static readonly Channel<SetAdjustAttributeResponse> OnSetAdjustAttribute = new(ServerZoneCmds.SET_ADJUST_ATTRIBUTE, o => new(o));
    public static readonly Channel<ServerResponse> OnSetResultPushRegistration =
        new(ServerZoneCmds.SET_RESULT_PUSH_REGISTRATION, _ => new());
}
