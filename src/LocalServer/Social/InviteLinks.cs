using System.Text.Json;

namespace Tarvo.LocalServer.Social;

/// <summary>Links that a player passes on. A game that is started with one enters the player's code, or joins the player's table.</summary>
sealed class InviteLinks : Feature
{
    public InviteLinks() => On(GET_INVITE_LINK, (player, o) => player.Send(GET_INVITE_LINK, new SFSObject()
        .PutInt("t", o.Int("t"))
        .PutText("inviteLink", o.Int("t") == (int)ShareType.JOIN_ROOM
            ? Link("invite_to_room", $"{UserUtils.TarvoId(player.Id)}")
            : Link("invite_code", Codes.CodeOf(player)))));

    /// <summary>What somebody reads who opens such a link in the browser.</summary>
    public WebAnswer Page => WebAnswer.Page("Davetlisin · You are invited", $"""
        Tarvo'yu bu sayfanın adresiyle başlat. · Start Tarvo with the address of this page:<br>
        <code>Tarvo {Server.Options.JoinArguments} "ADDRESS"</code>
        """);

    string Link(string evt, string code) =>
        $"{Server.Options.WebAddress}invite?jref={Uri.EscapeDataString(JsonSerializer.Serialize(new { evt, code }))}";
}
