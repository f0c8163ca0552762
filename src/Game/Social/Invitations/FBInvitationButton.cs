/*
 * Draws a button that opens the network's request dialog without naming recipients. If the player
 * chose nobody there, it ends silently; otherwise it sends a SetInvitationRequest and shows the
 * success notice at once, without waiting for an answer.
 */
using Tarvo.Game.Platform.Social;

namespace Tarvo.Game.Social.Invitations;

/// <summary>Invites with one click: the player chooses the friends in the network's own dialog.</summary>
public sealed class FBInvitationButton : BaseTarvoMonoBehaviour
{
    protected override Part[] Build() =>
        [Button(Plates.Blue, Icons.Facebook, T("FB_INVITE.QUICK"), 26).Fill().OnClick(OnInviteButtonClicked)];

    static void OnInviteButtonClicked() => FacebookAppHelper.AppRequest(
        new(Localization.GetText("FB_INVITE_MESSAGE", Account.Name.InSentence()), Title: Localization.GetText("APP_NAME")), OnComplete);

    static void OnComplete(FBBridgeAppRequestResponse result)
    {
        if (result.To.Length == 0) return;
        new SetInvitationRequest(result.To, result.RequestID).Send();
        InGameNotification.Tell("FB_INVITE_SUCCESS");
    }
}
