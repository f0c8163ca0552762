namespace Tarvo.Game.Social.Invitations;

/// <summary>The invitations in a window over the screen that holds it.</summary>
public sealed class FBInvitationPopover : BaseOfPopover
{
    public override bool AutoHide => true;

    protected override Part[] Build() => Dialog(T("FB_INVITE.TITLE"), 1400, new FBInvitationMenu().Sized(height: 760));
}
