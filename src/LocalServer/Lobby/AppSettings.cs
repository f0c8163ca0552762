namespace Tarvo.LocalServer.Lobby;

/// <summary>What the lobby offers, and the switches that each player has set.</summary>
sealed class AppSettings : Feature<AppSettingsNumbers>
{
    const int MostSwitches = 50, LongestName = 50;

    /// <summary>How many apps of the makers a client can link to; their ids count from 1.</summary>
    const int Apps = 6;

    /// <summary>Where our clients come from, as they name it.</summary>
    const string ClientStore = "windows_store";

    sealed class Chosen
    {
        public Dictionary<string, bool> Switches { get; set; } = [];
    }

    public AppSettings()
    {
        On(SET_USER_SETTINGS, Set);
        On(SET_LANGUAGE, SetLanguage);
    }

    protected internal override void AddSettings(Player player, SFSObject settings) => settings
        .PutText("baseAssetUrl", "") // pictures come with the game
        .PutBool("isOkeyActive", true)
        .PutBool("isVuri101Active", true)
        .PutBool("isPistiActive", false)
        .PutObject("appConfigs", new SFSObject()
            .PutInts("logKeys", Numbers.LogKeys)
            .PutText("webAddress", Server.Options.WebAddress) // clients open the pages below at the address that they know
            .PutText("faqURL", Server.Options.WebAddress + "faq")
            .PutArray("rules", HelpTexts.GamesWithRules.Select(game => new SFSObject()
                .PutInt("g", (int)game).PutText("u", $"{Server.Options.WebAddress}{HelpTexts.RulesFolder}{game}/")).ToSFSArray())
            .PutText("webSiteURL", Server.Options.WebAddress)
            .PutText("twitterPageURL", Server.Options.WebAddress)
            .PutText("instagramPageURL", Server.Options.WebAddress)
            .PutInt("rewardedVideoStoreIndex", 0) // first, for it is the only chips in the store that a player can get
            .PutArray("aup", Enumerable.Range(1, Apps).Select(AppLinks).ToSFSArray())
            .PutObject("rating", new SFSObject()
                .PutInt("minRate", 4).PutBool("canShowStandalone", Server.Get<Popups>().Offers(player, AUTO_LB.RATE_US)))
            .PutArray("mgai", Numbers.MiniGameApps
                .Select(app => new SFSObject().PutInt("mgt", (int)app.Key).PutInt("ai", app.Value)).ToSFSArray())
            .PutInt("crd", (int)TimeSpan.FromDays(30).TotalSeconds) // how long clients remember their pop-ups
            .PutObject("storeSpecifics", new SFSObject().PutObject(ClientStore, new SFSObject().PutTexts("mlb", Numbers.Showcases)))
            .PutLong("promotionRotationInterval", Numbers.ShowcaseTime.Ms())
            .PutArray("autoLBManagement", Server.Get<Popups>().RulesFor(player)));

    protected internal override void AddAccountData(Player player, SFSObject account)
    {
        var switches = new SFSObject();
        foreach (var (name, isOn) in player.State<Chosen>().Switches) switches.PutBool(name, isOn);
        account.PutObject("appSettings", switches).PutObject("permissions", new SFSObject().PutBool("email", false))
            .PutText("email", Support.MailOf(player)).PutLong("id", player.Profile.Joined);
    }

    SFSObject AppLinks(int app)
    {
        return new SFSObject().PutInt("i", app).PutArray("a", new SFSArray()
            .AddObject(Link("default", Server.Options.WebAddress + "apps"))
            .AddObject(Link("main_menu_redirect", ""))); // the lobby would promise games that there aren't

        static SFSObject Link(string place, string url) => new SFSObject().PutText("p", place).PutText("u", url);
    }

    /// <summary>The news and letters that the client holds are in the old language.</summary>
    void SetLanguage(Player player, SFSObject o)
    {
        player.Language = o.Words("languageCode", SignInCheck.LongestLanguage) ?? player.Language;
        player.Send(SET_NOTIFICATIONS, SignInAnswer.Notifications(Server, player));
    }

    static void Set(Player player, SFSObject o)
    {
        var switches = player.State<Chosen>().Switches;
        foreach (var (name, isOn) in (o.Texts("settingName") ?? []).Zip(o.Bools("setting") ?? []))
        {
            if (name.Length <= LongestName && (switches.Count < MostSwitches || switches.ContainsKey(name))) switches[name] = isOn;
        }
    }
}

/// <param name="Showcases">The banners of the lobby, by name.</param>
/// <param name="LogKeys">What clients write to their log of the games they play, by numbers that "Economy.json" explains.</param>
/// <param name="MiniGameApps">The mini-games that have an app of their own, with its id.</param>
sealed record AppSettingsNumbers(string[] Showcases, TimeSpan ShowcaseTime, int[] LogKeys, Dictionary<MiniGameTypes, int> MiniGameApps);
