using Tarvo.Game.Account;
using Tarvo.Game.Chat;
using Tarvo.Game.Rewards;
using Tarvo.Game.Social;

namespace Tarvo.Game.Shell.Analytics;

/// <summary>Reports, for the whole run, what happens where no screen sees it.</summary>
sealed class AnalyticHelper
{
    /// <summary>The chips last seen, and whose they were.</summary>
    (string UserName, long Chips)? baseline;

    public AnalyticHelper()
    {
        AnalyticFactory.UserId = NativeUtilsFactory.DeviceUniqueIdentifier;
        AccountChannels.OnSetAccount.AddListener(OnSetAccount);
        MenuManager.OnMenuChangeEvent.AddListener(e => AnalyticFactory.SetCustomKey("menu", $"{e.PreviousMenu} -> {e.CurrentMenu}"));
        RewardChannels.OnAddNewReward.AddListener(OnAddNewReward);
        ServerChannels.OnUserVariablesUpdate.AddListener(OnUserVariableUpdate);
        SocialChannels.OnUpdateAvatar.AddListener(request => AnalyticFactory.Avatar($"{request.ID}"));
        ChatChannels.OnSendEmoji.AddListener(OnSendEmoji);
        PlatformServices.Instance.AdNetwork.RevenuePaid += AnalyticFactory.OnAdRevenuePaidEvent;
        UserAppSettings.AddListener(USER_APP_SETTINGS.voiceChat, (it, isOn, place) => AnalyticFactory.SettingOpened($"{it}", isOn, place));
        Logger.OnMessageHandled += OnLogMessage;
    }

    static void OnSetAccount(AccountViewModel account)
    {
        AnalyticFactory.InstallDate = account.InstallDate;
        AnalyticFactory.Level = account.Level;
        FacebookAppHelper.DbId = account.DbId;
    }

    static void OnAddNewReward(BaseOfRewardResponse reward)
    {
        if (reward.Details is LevelUpRewardDetails levelUp) AnalyticFactory.LevelUp(levelUp.NewLevel);
    }

    static void OnSendEmoji(SendEmojiResponse emoji)
    {
        if (emoji.SenderDbId == GameManager.Account?.DbId) AnalyticFactory.Emoji(emoji.BundleName);
    }

    static void OnLogMessage(object message, LoggerConfigs.TagArgs tag)
    {
        if (tag.SendCrashReport) AnalyticFactory.Log($"{message}");
    }

    void OnUserVariableUpdate(UserVariableUpdateViewModel e)
    {
        if (!e.User.IsItMe || !e.ChangedVars.Contains(UserVariableNames.COIN)) return;
        var chips = new UserParser(e.User).Chip;
        if (baseline is var (userName, before) && userName == e.User.Name && chips != before) AnalyticFactory.ChipChanged(chips - before);
        baseline = (e.User.Name, chips);
    }
}
