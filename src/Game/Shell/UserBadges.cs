namespace Tarvo.Game.Shell;

public static class UserBadges
{
    extension(UserParser user)
    {
        /// <summary>The address of the picture of the badge that the user wears; none without one.</summary>
        public string? DisplayBadge => GameManager.OnlineGameSettings?.GetProfileBadge(user.DisplayBadgeId);
    }
}
