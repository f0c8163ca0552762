namespace Tarvo.Game.Shell;

public static class UserBadges
{
    extension(UserParser user)
    {
        /// <summary>The address of the picture of the badge that the user wears; none without one.</summary>
        public string? DisplayBadge => GameManager.OnlineGameSettings?.GetProfileBadge(user.DisplayBadgeId);

        /// <summary>The same for the badge of the user's team.</summary>
        public string? TeamBadge => GameManager.OnlineGameSettings?.GetProfileBadge(user.TeamBadgeId);
    }
}
