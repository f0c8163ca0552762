namespace Tarvo.Game.Social.Screens;

public sealed partial class StatisticsMenu
{
    /// <param name="Profile">The player's own is shown without asking the server.</param>
    public sealed record Args(int DbId, SetUserProfileViewModel? Profile = null)
    {
        public Args(SetUserProfileViewModel profile) : this(profile.DbId, profile) { }
    }
}
