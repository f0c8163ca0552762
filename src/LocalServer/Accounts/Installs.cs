namespace Tarvo.LocalServer.Accounts;

/// <summary>What clients report of their install: where the player came from, and where push messages reach them.</summary>
sealed class Installs : Feature
{
    const int Longest = 500;

    sealed class Install
    {
        public string Network { get; set; } = "";
        public string Campaign { get; set; } = "";
        public string PushToken { get; set; } = "";
    }

    public Installs()
    {
        On(SET_ADJUST_ATTRIBUTE, SetAttribution);
        On(SET_PUSH_REGISTRATION_ID, SetPushToken);
    }

    static void SetAttribution(Player player, SFSObject o)
    {
        var install = player.State<Install>();
        (install.Network, install.Campaign) = (o.Words("network", Longest) ?? "", o.Words("campaing", Longest) ?? "");
        player.Send(SET_ADJUST_ATTRIBUTE, new SFSObject().PutBool("isSuccess", true));
    }

    static void SetPushToken(Player player, SFSObject o)
    {
        if (o.Words("registrationId", Longest) is not { Length: > 0 } token) return;
        player.State<Install>().PushToken = token;
        player.Send(SET_RESULT_PUSH_REGISTRATION);
    }
}
