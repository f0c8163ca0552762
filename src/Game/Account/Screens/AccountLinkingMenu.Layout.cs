/*
 * Lays out the linking dialog with its pitch, login buttons and invitation button; Offer later
 * decides which buttons show and what the pitch says.
 */
using Tarvo.Game.Social.Invitations;

namespace Tarvo.Game.Account.Screens;

partial class AccountLinkingMenu
{
    AccountLinkButton[] buttons = [];
    Button invite = null!;
    Label pitch = null!;

    protected override Part[] Build()
    {
        // Made first because the invite button needs its Show, and returned next to the dialog's
        // parts rather than among them.
        var invitations = new FBInvitationPopover();
        buttons = [new(LOGIN_TYPES.FACEBOOK, Icons.Facebook), new(LOGIN_TYPES.GOOGLE, Icons.Google)];
        return
        [
            .. Dialog(T("ACCOUNT_LINKING.TITLE"), 900,
            [
                Row(Panel(Things.Key).Sized(170, 170), pitch = Label("", 28, color: Palette.SecondText).Wrapped().Grow()).Gaps(32),
                .. buttons,
                invite = Button(Plates.Orange, Icons.AccountMultiplePlus, T("FB_INVITE.TITLE"), 30).OnClick(invitations.Show),
            ]),
            invitations,
        ];
    }
}
