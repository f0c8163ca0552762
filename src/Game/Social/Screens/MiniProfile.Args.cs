namespace Tarvo.Game.Social.Screens;

public sealed partial class MiniProfile
{
    /// <summary>In the order of the screen's tabs.</summary>
    public enum TABS { INFO, AVATAR, MESSAGE, REPORT, PREMIUM_FEATURES }

    /// <param name="ProfileViewModel">A profile that is loaded already; without one the screen asks the server.</param>
    public sealed record Args(int DbId, TABS Tab, SetUserProfileViewModel? ProfileViewModel = null);
}
