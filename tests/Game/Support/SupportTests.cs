/*
 * Drives a simulated player through the contact form, the legal texts and the help pages, with the
 * server, network and web simulated by a World object. Tests that need a player build their own
 * World and dispose of it, so no ticket, draft or setting passes from one to the next. Player
 * calls chain and run in the order written; outcomes are then read from the screen, from the links
 * given to the browser or from the server's Tickets state. Changes to the network or web come
 * after the steps that still need them working.
 */
using Tarvo.Game.Platform;
using Tarvo.Game.Shell;
using Tarvo.Game.Support;
using Tickets = Tarvo.LocalServer.Lobby.Support.Tickets;

namespace Tarvo.Tests.Game.Support;

public sealed class SupportTests
{
    [Fact]
    public void A_ticket_is_stored_and_answered_once_in_the_inbox()
    {
        using var world = new World(client: new("turkish"));
        var player = world.Player.InSettings().FillsContactForm("INFO@X.COM", "Selam \U0001F600!").Presses("CONTACT_US.SEND");
        player.WaitsToRead("CONTACT_US.TICKET_RECEIVED").Presses("Settings").Presses("SETTINGS.SUPPORT");

        // The answer is opened before the restart, so the read mark found afterwards must have
        // outlived the client's session.
        player.Presses("Letter").Presses("Close").Waits(1).Restarts().InLobby().Waits(10);

        var ticket = Assert.Single(player.OnServer.State<Tickets>().All);
        Assert.Equal(("info@x.com", "Selam !"), (ticket.Mail, ticket.Message));
        // The inner Single finds exactly one news item with the ticket's id, which also rules out
        // a second answer after the restart.
        Assert.True(Assert.Single(player.Ask(() => GameManager.Notifications!.NewsFeeds.Data), item => item.Id == ticket.Id).DidRead);
    }

    [Fact]
    public void A_ticket_without_a_connection_is_reported_as_failed_and_its_message_can_be_sent_later()
    {
        using var world = new World();
        var player = world.Player.InSettings().FillsContactForm("ada@example.org", "Hello");
        var tickets = player.OnServer.State<Tickets>();

        player.ClicksWhileCutOff("CONTACT_US.SEND").WaitsToRead("NOT_CONNECTED");

        Assert.True(player.Sees(Menus.Support));
        Assert.Empty(tickets.All);
        // The form is still open when the failure is reported and closes by itself later. Only
        // then is it opened again, to show that the draft was kept.
        world.Until(() => !player.Sees(Menus.Support));
        player.InSettings().Presses("SETTINGS.SUPPORT").Presses("CONTACT_US.TITLE").WaitsToRead("Hello");
    }

    [Fact]
    public void A_ticket_that_arrives_just_before_the_connection_breaks_is_taken_once()
    {
        using var world = new World();
        var player = world.Player.InSettings().FillsContactForm("ada@example.org", "Hello").Presses("CONTACT_US.SEND");
        // Makes sure that the ticket has reached the server before the break; otherwise the count
        // at the end would prove nothing about sending twice.
        Assert.Single(player.OnServer.State<Tickets>().All);

        player.DropsAndReconnects().WaitsFor(Menus.MainLobby).Waits(1);

        Assert.Single(player.OnServer.State<Tickets>().All);
    }

    [Fact]
    public void A_begun_ticket_outlives_a_look_at_the_inbox_and_ends_with_its_sending()
    {
        using var world = new World();
        var player = world.Player.InSettings().FillsContactForm("ada@example.org", "Hello");

        player.Presses("SUPPORT.INBOX").Waits(1).Presses("CONTACT_US.TITLE").WaitsToRead("Hello").Presses("CONTACT_US.SEND");

        Assert.Equal("ada@example.org", Assert.Single(player.WaitsToRead("CONTACT_US.TICKET_RECEIVED").OnServer.State<Tickets>().All).Mail);
        // The pause gives the reopened form time to fill in a kept draft, so that a missing Hello
        // means the draft is gone.
        Assert.False(player.Presses("Settings").Presses("SETTINGS.SUPPORT").Presses("CONTACT_US.TITLE").Waits(1).Reads("Hello"));
    }

    [Fact]
    public void A_begun_ticket_is_about_the_same_after_the_player_has_chosen_another_language()
    {
        using var world = new World();
        var player = world.Player.InSettings().FillsContactForm("ada@example.org", "Hello").Presses("Support/Close");

        // The form is sent from the Turkish screen without being filled in again, so the draft
        // alone must supply whatever sending requires.
        player.InSettings().Presses("LANGUAGE.CHOOSE").Presses("Türkçe").Presses("SETTINGS.SUPPORT").Presses("CONTACT_US.TITLE");
        player.Presses("CONTACT_US.SEND").WaitsToRead("CONTACT_US.TICKET_RECEIVED");

        Assert.Equal("Hello", Assert.Single(player.OnServer.State<Tickets>().All).Message);
    }

    [Fact]
    public void The_late_answer_to_a_first_try_leaves_the_form_as_it_is()
    {
        using var world = new World();
        var player = world.Player.InSettings().Presses("SETTINGS.SUPPORT");
        // Set only after the support menu is open, so the slow answers are those of the form. The
        // wait of 15 outlasts two delays of 7, by which time the first answer has arrived behind
        // the retry and could have reset the chosen type.
        world.Network.Delay = 7;

        player.Presses("CONTACT_US.TITLE").Presses("RETRY").Presses("CONTACT_US.TYPE").Presses("Technical problem").Waits(15);

        Assert.True(player.Reads("Technical problem"));
    }

    /// <summary>
    /// The first two rows contain a usable address, but with a trailing space or a display name
    /// around it, and are refused. An empty message also stops the sending, yet must not blame the
    /// address.
    /// </summary>
    [Theory]
    [InlineData("ada@example.org ", "Hello", true)]
    [InlineData("Ada <ada@example.org>", "Hello", true)]
    [InlineData("ada@example.org", "", false)]
    public void An_incomplete_form_is_not_sent_and_a_wrong_address_is_named(string mail, string message, bool isAddressWrong)
    {
        using var world = new World();

        var player = world.Player.InSettings().FillsContactForm(mail, message).Presses("CONTACT_US.SEND").Waits(1);

        Assert.True(player.Sees(Menus.Support));
        Assert.Equal(isAddressWrong, player.Reads("CONTACT_US.EMAIL_ERROR"));
        Assert.Empty(player.OnServer.State<Tickets>().All);
    }

    /// <summary>
    /// The second row cuts a passage that is itself English, so more than the other language is
    /// removed from the terms.
    /// </summary>
    [Theory]
    [InlineData("english", "SETTINGS.PRIVACY", "What is stored", "Neler saklanır")]
    [InlineData("english", "SETTINGS.TERMS", "Fair play", "In case you do not accept")]
    [InlineData("turkish", "SETTINGS.PRIVACY", "Neler saklanır", "What is stored")]
    [InlineData("turkish", "SETTINGS.TERMS", "Dürüst oyun", "Fair play")]
    public void A_legal_text_shows_only_the_players_language(string language, string link, string shown, string cut)
    {
        using var world = new World(client: new(language));

        Assert.False(world.Player.InSettings().Presses(link).WaitsToRead(shown).Reads(cut));
    }

    [Fact]
    public void A_legal_text_that_cannot_be_downloaded_opens_in_the_browser()
    {
        using var world = new World();
        var player = world.Player.InSettings();
        world.IsWebDown = true;

        player.Presses("SETTINGS.TERMS").Waits(1);

        // The language travels as the fragment of the link, and the player stays in the settings
        // instead of facing an empty text view.
        Assert.EndsWith("/terms#english", Assert.Single(player.Links));
        Assert.Equal(Menus.Settings, player.Ask(() => MenuManager.CurrentMenu));
        WorldTest.AssertLogged(player, "Error while downloading content");
    }

    [Fact]
    public void The_pages_of_a_server_that_others_reach_at_an_unknown_address_open_where_the_game_asks_it()
    {
        HashSet<string> asked = [];
        using var world = new World(options: World.Reachable);
        world.WebAnswer = request =>
        {
            // Keeps only scheme, host and port. As the set drops repeats, a single entry at the
            // end means that all the noted requests went to the same place.
            asked.Add(request.RequestUri!.GetLeftPart(UriPartial.Authority));
            return null;
        };

        world.Player.InSettings().Presses("SETTINGS.FAQ").Presses("Settings/Close")
            .Presses("LOBBY.OKEY").Presses("OKEY_CLASSIC/Stakes").Presses("ROOM_SELECTION.LEARN").WaitsFor(Menus.WebTextView).Waits(1);

        Assert.Equal("http://127.0.0.1:8090/faq#english", Assert.Single(world.Player.Links));
        Assert.Equal("http://127.0.0.1:8090", Assert.Single(asked));
    }

    /// <summary>
    /// Pages of the game's own server get the language as a fragment, as in /faq#english; a foreign
    /// address keeps its own fragment or stays without one.
    /// </summary>
    [Theory]
    [InlineData("https://help.example/cards#okey")]
    [InlineData("https://help.example/cards")]
    public void The_address_of_a_page_elsewhere_stays_as_it_is(string url)
    {
        using var world = new World();

        world.Player.Do(() => NativeUtilsFactory.OpenInOwnLanguage(url));

        Assert.Equal(url, Assert.Single(world.Player.Links));
    }

    [Fact]
    public void A_page_keeps_only_text_breaks_bold_and_size()
    {
        // The script goes with its content, STRONG becomes b, br becomes a line break, the link
        // and comment tags vanish, and &lt; ends as a plain character. The anchors match in any
        // case: the cut keeps the start anchor, drops the end anchor and ignores the "end" that
        // stands before the start.
        var text = LegalText.FromHtml(
            "İİ end<SCRIPT>a<b</SCRIPT><p class=x><STRONG id=z>Start</STRONG><br/><a\nhref=y>A &amp; <size=30>B</size></a><!-- <i> -->"
            + " 1 &lt; 2</p>END more");

        Assert.Equal("<b>Start</b>\nA & <size=30>B</size> 1 < 2", LegalText.CutBetweenAnchors(text, "<b>START", "end"));
    }
}
