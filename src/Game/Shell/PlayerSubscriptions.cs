namespace Tarvo.Game.Shell;

/// <summary>Follows the signed-in player's switches and variables until the component is next disabled.</summary>
public static class PlayerSubscriptions
{
    extension(Component owner)
    {
        public void ListenToSetting(USER_APP_SETTINGS setting, Action handler) => owner.Listen<Action<USER_APP_SETTINGS, bool, string>>(
            listener => UserAppSettings.AddListener(setting, listener),
            listener => UserAppSettings.RemoveListener(setting, listener),
            (_, _, _) => handler());

        /// <summary>Runs when any of these variables of the player has changed.</summary>
        public void ListenToVariables(Action handler, params string[] names) => owner.Listen(ServerChannels.OnUserVariablesUpdate, update =>
        {
            if (update.User.IsItMe && update.ChangedVars.Any(names.Contains)) handler();
        });

        /// <summary>Runs when somebody has got or lost chips, with their id. Of others only those in the player's room are heard.</summary>
        public void ListenToChips(Action<int> handler) => owner.Listen(ServerChannels.OnUserVariablesUpdate, update =>
        {
            if (update.ChangedVars.Contains(UserVariableNames.COIN)) handler(new UserParser(update.User).DbId);
        });
    }
}
