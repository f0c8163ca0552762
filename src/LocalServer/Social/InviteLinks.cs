using System.Net;
using System.Text.Json;

namespace Tarvo.LocalServer.Social;

/// <summary>Links that a player passes on. A game that is started with one enters the player's code, or joins the player's table.</summary>
sealed class InviteLinks : Feature
{
    const int JoinRoom = 1;

    /// <summary>The player number that clients show, read and put into links is the database id plus this.</summary>
    public const int PublicIdOffset = 109_338_111;

    public InviteLinks() => On(GET_INVITE_LINK, (player, o) => player.Send(GET_INVITE_LINK, new SFSObject().PutText("inviteLink",
        o.Int("t") == JoinRoom ? Link("invite_to_room", $"{player.Id + PublicIdOffset}") : Link("invite_code", Codes.CodeOf(player)))));

    /// <summary>What somebody reads who opens such a link in the browser.</summary>
    public WebAnswer Page => WebAnswer.Page("Davetlisin · You are invited", $"""
        Tarvo'yu bu sayfanın adresiyle başlat. · Start Tarvo with the address of this page:<br>
        <code>Tarvo --server {new IPEndPoint(IPAddress.Parse(Server.Options.Address), Server.Options.GamePort)} "ADDRESS"</code>
        """);

    string Link(string evt, string code) =>
        $"{Server.Options.WebAddress}invite?jref={Uri.EscapeDataString(JsonSerializer.Serialize(new { evt, code }))}";
}
