/*
 * Shows the player's invite code with the rewards for both sides, and lets the player copy or
 * share it. Build leaves the labels empty that depend on the account or the settings. OnShow fills
 * them at each showing, so a change of either appears the next time the tab is shown.
 */
using Tarvo.Game.Shell.Links;

namespace Tarvo.Game.Rewards.Screens;

/// <summary>The player's own invite code, and what it brings both sides.</summary>
sealed class InviteTab : UITabItem
{
    /// <summary>
    /// Assigned in the middle of Build's layout, so OnShow relies on Build having run.
    /// </summary>
    Label getFreeChipText = null!, inviteCodeText = null!, redeemReward = null!, inviteReward = null!;

    protected override Part[] Build() =>
    [
        Column(
            getFreeChipText = Title("", 44, align: TextAlign.Center),
            Row(Share(Treasures.ChipHeap(3), inviteReward = Label("", 30)), Share(Things.Friends, redeemReward = Label("", 30))).Gaps(24),
            Label(T("INVITE_CODE.YOUR_CODE"), 28, color: Palette.SecondText, align: TextAlign.Center),
            Row(Row(inviteCodeText = Title("", 56, Palette.Gold)).Gaps(0, new Padding(48, 0, 48, 0)).Sized(height: 80).On(Plates.Field),
                Button(Plates.Green, Icons.ContentCopy, T("INVITE_CODE.COPY"), 26).Sized(260, 80).OnClick(OnCopyClipboardBtnClicked),
                new ShareLinkButton(ShareType.REFERRAL, T("INVITE_CODE.SHARE")).Sized(380, 80)).Gaps(24).Centered()
        ).Gaps(32).Aligned(0, 0.4f),
    ];

    protected override void OnShow()
    {
        var config = OnlineSettings.InviteCode;
        getFreeChipText.Words = T("INVITE_CODE.GET_FREE_CHIPS", StringUtils.ToDotNumber(config.InviteReward.Value));
        inviteReward.Words = T("INVITE_CODE.INVITE_REWARD", config.InviteReward.ValueText());
        redeemReward.Words = T("INVITE_CODE.REDEEM_REWARD", config.RedeemReward.ValueText());
        inviteCodeText.Text = Account.InviteCode;
    }

    /// <summary>
    /// The caller assigns the label to its field within the argument, so OnShow writes to the very
    /// label that is laid out here.
    /// </summary>
    static RowLayout Share(VectorSprite picture, Label text) =>
        Row(Panel(picture).Sized(170, 170), text.Wrapped().Grow()).Gaps(28, padding: 32).On(Plates.Offer).Grow();

    void OnCopyClipboardBtnClicked()
    {
        // Taken from the account at the click and not from the label, which dates from the last
        // showing.
        Engine.Clipboard.Text = Account.InviteCode;
        InGameNotification.Tell("INVITE_CODE.CASH_OUT.CODE_COPIED");
    }
}
