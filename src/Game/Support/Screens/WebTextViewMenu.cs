/*
 * Fetches a web page, reduces it to label markup and shows it. OnBeforeShow stores the arguments
 * and shows the loading state, OnAfterShow checks language and address and starts the download,
 * and OnDownloaded passes a good answer to ShowPage. Failures on this path go to
 * HandleRequestError, which leaves the menu and opens the address outside it.
 */
using System.Text.RegularExpressions;

namespace Tarvo.Game.Support.Screens;

/// <summary>Shows a page, or its part in the player's language. What can't be shown here opens in the browser.</summary>
[Menu(Menus.WebTextView)]
public sealed partial class WebTextViewMenu : BaseOfMenu
{
    /// <summary>
    /// 1,048,576, compared with the length of the response's Content; exactly that much still
    /// passes.
    /// </summary>
    const int LargestPage = 1 << 20;

    static readonly TimeSpan timeOut = TimeSpan.FromSeconds(10);

    /// <param name="LanguageAnchorMap">By language code, the texts with which its part of the page opens and closes. None shows all.</param>
    /// <param name="FallbackLanguage">Whose anchors count when the language has changed to an unknown one during the download.</param>
    public sealed record Args(
        string HeaderLocalizationKey, string Url, Dictionary<string, (string Start, string End)>? LanguageAnchorMap = null,
        string FallbackLanguage = "english")
    {
        /// <summary>How a game is played; none where the server has no such page.</summary>
        public static Args? Rules(GAME_TYPES game) =>
            OnlineSettings.AppConfigs.RulesOf(game) is { } address ? new(T(game).Name, address + Localization.LanguageCode) : null;
    }

    Args args = null!;
    /// <summary>
    /// The request whose answer is still awaited, or null. OnDownloaded compares against it to
    /// ignore an answer that no longer matters.
    /// </summary>
    HttpCrossRequest? download;

    protected override void OnBeforeShow(object? param)
    {
        args = Expect<Args>(param, "Parameter must be of type Args.");
        TitleLabel.Words = T(args.HeaderLocalizationKey);
        status.ShowLoading();
    }

    protected override void OnAfterShow(Action onComplete, object? param)
    {
        onComplete();
        var language = Localization.LanguageCode;
        // Without a map the comparison is null == false, which is not true, so the download goes
        // ahead. A map that lacks the language skips the download.
        if (args.LanguageAnchorMap?.ContainsKey(language) == false)
            HandleRequestError($"Default runtime language code '{language}' not found in anchorMap.");
        else if (!Uri.TryCreate(ServerPages.Find(args.Url), UriKind.Absolute, out var address)) HandleRequestError("It has no address");
        else (download = new(address, OnDownloaded) { TimeOut = timeOut }).Send();
    }

    protected override void OnAfterHide()
    {
        var running = download;
        // Cleared before the abort, so that a callback caused by it no longer matches and can't
        // open the browser after the player has left.
        download = null;
        running?.Abort();
    }

    void OnDownloaded(HttpCrossResponse response, HttpCrossRequest request)
    {
        if (request != download) return;
        download = null;
        if (!response.IsSuccess) HandleRequestError(response.Error);
        else if (response.Content?.Length > LargestPage) HandleRequestError("The page is too large");
        else ShowPage(response.Text ?? "");
    }

    void ShowPage(string html)
    {
        try
        {
            contentText.Markup = OwnLanguage(LegalText.FromHtml(html));
            status.ShowContent();
            scrollRect.NormalizedPosition = Vector2.One;
        }
        catch (RegexMatchTimeoutException e)
        {
            HandleRequestError(e.Message);
        }
    }

    /// <summary>
    /// The anchors are searched for after FromHtml has removed the tags, so they must match the
    /// visible text and not the page's HTML.
    /// </summary>
    string OwnLanguage(string text)
    {
        if (args.LanguageAnchorMap == null) return text.Trim();
        if (!args.LanguageAnchorMap.TryGetValue(Localization.LanguageCode, out var anchors))
        {
            Engine.Log.Warning($"Language {Localization.LanguageCode} not found in anchorMap. Fallback to English.");
            // The fallback language must be a key of the map, or this lookup throws.
            anchors = args.LanguageAnchorMap[args.FallbackLanguage];
        }
        if (LegalText.CutBetweenAnchors(text, anchors.Start, anchors.End) is { Length: > 0 } part) return part;
        Engine.Log.Warning("Could not find anchors in text. Fallback to entire text or to another language if needed.");
        return text;
    }

    void HandleRequestError(string? error)
    {
        Engine.Log.Error($"Error while downloading content: {error}");
        ReturnPreviousMenu();
        NativeUtilsFactory.OpenInOwnLanguage(args.Url);
    }
}
