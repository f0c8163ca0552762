/*
 * Lets the player mute, block or report the owner of a profile through two linked switches.
 * Showing the tab reads the stored status into them, flipping them changes only the texts and the
 * report area, and hiding the tab sends one request if the outcome differs from the starting
 * status. A BlockUnblockUserRequest that arrives while the tab listens moves that starting status,
 * and one with REPORT also leaves the menu.
 */
using Tarvo.Game.Social.Screens;

namespace Tarvo.Game.Social.Profiles;

/// <summary>Mutes, blocks and reports a player. Blocking also mutes. The switches count when the tab is left.</summary>
public sealed partial class BlockAndReportTab(MiniProfile miniProfile) : BaseOfMiniProfileTab(miniProfile)
{
    BLOCK_STATUS blockStatusOnStart;

    /// <summary>
    /// Block is tested first because it switches mute on too: both on gives BLOCK, mute alone MUTE,
    /// none UNBLOCK.
    /// </summary>
    BLOCK_STATUS Status => blockToggle.IsOn ? BLOCK_STATUS.BLOCK : muteToggle.IsOn ? BLOCK_STATUS.MUTE : BLOCK_STATUS.UNBLOCK;
    /// <summary>
    /// Status can't yield REPORT. A reported player has both switches on, which reads as BLOCK, so
    /// a plain comparison would send a request at each leaving. Only switching block off counts as
    /// a change then.
    /// </summary>
    bool IsChanged => blockStatusOnStart == BLOCK_STATUS.REPORT ? !blockToggle.IsOn : Status != blockStatusOnStart;

    protected override void OnShow()
    {
        Listen(SocialChannels.OnBlockUnblockUser, OnBlockUnblockUser);
        MiniProfile.AskForProfile();
        ShowStatus();
    }

    protected override void OnHide()
    {
        if (IsChanged) new BlockUnblockUserRequest(DbId, Status).Send();
        AnalyticFactory.BlockMuteReportEvent(StringUtils.ToLowerEnglish(Status));
    }

    void ShowStatus()
    {
        blockStatusOnStart = Account.GetUserBlockStatus(DbId);
        // Both comparisons rest on the order of the enum: MUTE above UNBLOCK, and BLOCK and REPORT
        // above MUTE.
        muteToggle.SetQuietly(blockStatusOnStart > BLOCK_STATUS.UNBLOCK);
        blockToggle.SetQuietly(blockStatusOnStart > BLOCK_STATUS.MUTE);
        UpdateTexts();
    }

    void OnValueChangeMute(bool isOn)
    {
        if (!isOn) blockToggle.IsOn = false;
        UpdateTexts();
    }

    void OnValueChangeBlock(bool isOn)
    {
        if (isOn) muteToggle.IsOn = true;
        UpdateTexts();
    }

    void UpdateTexts()
    {
        var isReported = Account.GetUserBlockStatus(DbId) == BLOCK_STATUS.REPORT;
        muteText.Words = T(Keys + (muteToggle.IsOn ? "MUTE_OFF" : "MUTE_ON"));
        blockText.Words = T(Keys + (blockToggle.IsOn ? "BLOCK_OFF" : "BLOCK_ON"));
        reportText.Words = T(Keys + (isReported ? "BTN_DETAIL_REPORTED" : "BTN_DETAIL"));
        reportBtn.Interactable = !isReported;
        parentOfReport.Object.SetActive(blockToggle.IsOn);
    }

    void OnReportButtonClicked()
    {
        AnalyticFactory.BlockMuteReportEvent("report");
        MenuManager.NavigateTo(Menus.ReportUser, DbId);
    }

    void OnBlockUnblockUser(BlockUnblockUserRequest request)
    {
        if (request.DbId != DbId) return;
        Logger.LogInfo($"OnBlockUnblockUser: {request.DbId}, {request.Status}", LOG_TAGS.GAME);
        // Has to be set before the menu is left below: OnHide compares with it, and would
        // otherwise send BLOCK after a report.
        blockStatusOnStart = request.Status;
        UpdateTexts();
        if (request.Status != BLOCK_STATUS.REPORT) return;
        var name = Profile is { Exists: true } profile ? profile.Name : $"{UserUtils.TarvoId(DbId)}";
        InGameNotification.AddWithLocalizationUnique("REPORT_SUCCESS", SOUNDS.NONE, NotificationIconType.Regular, name);
        MiniProfile.ReturnPreviousMenu();
    }
}
