/*
 * Gives profile tabs access to their MiniProfile, reading the id and profile afresh each time.
 */
using Tarvo.Game.Social.Screens;

namespace Tarvo.Game.Social.Profiles;

public abstract class BaseOfMiniProfileTab(MiniProfile miniProfile) : UITabItem
{
    protected MiniProfile MiniProfile => miniProfile;
    protected int DbId => miniProfile.DbId;

    /// <summary>None until the server has answered.</summary>
    protected SetUserProfileViewModel? Profile => miniProfile.CurrentProfile;

    /// <summary>
    /// Listen gets both the adding and the removing step, so it can detach the handler too.
    /// </summary>
    protected void ListenToProfile(Action handler) =>
        Listen<Action>(h => miniProfile.ProfileArrived += h, h => miniProfile.ProfileArrived -= h, handler);
}
