/*
 * Opens a survey page, asking the server for its address at the first click and keeping it in link
 * for later ones. OnLink ignores answers for which this button wasn't waiting.
 */
using Tarvo.Game.Lobby;

namespace Tarvo.Game.Shell.Links;

/// <summary>Opens the player's survey in the browser. The server is asked for its address once.</summary>
public sealed class SurveyButton : View
{
    LinkRequestButton button = null!;
    string link = "";

    protected override Part[] Build() =>
        [button = new LinkRequestButton(Icons.ClipboardText, T("SURVEY.OPEN"), OnButtonClicked).Fill()];

    protected override void OnEnable() => Listen(LobbyChannels.OnDaderuvuLink, OnLink);

    void OnButtonClicked()
    {
        if (link != "") Open();
        else button.Ask(new GetDaderuvuLinkRequest());
    }

    void OnLink(GetDaderuvuLinkResponse answer)
    {
        if (!button.TakeAnswer()) return;
        link = answer.Link;
        Open();
    }

    void Open()
    {
        // An empty answer ends here too, and the next click asks again.
        if (link == "" || !NativeUtilsFactory.OpenUrl(link)) LinkRequestButton.SayFailure();
    }
}
