using Tarvo.Protocol;

namespace Tarvo.LocalServer;

/// <summary>
/// What no lobby opens without, in its smallest form. It only fills gaps: the feature that a key belongs to
/// sends the real thing, and then nothing here needs to change.
/// </summary>
static class LeastLobby
{
    public static void Complete(List<SFSVariable> own, SFSObject settings, SFSObject account, SFSObject notifications)
    {
        Fill(own, new("rewards", new SFSObject().PutArray("c", []).PutObject("daily_reward", new SFSObject()
            .PutArray("loyaltyRewards", new SFSArray().AddObject(Product(1, 1000))).PutInt("loyaltyIndex", 0).PutBool("isClaimable", false)
            .PutLong("nextRewardRemainingTime", 86_400_000).PutInt("level", 1).PutObject("levelReward", Product(1, 0)).PutObject("friendReward", Product(1, 0)))));
        Fill(own, new("avatar", new SFSObject()));
        Fill(own, new("special_card_packs", new SFSObject()));
        Fill(own, new("achievements", new SFSArray()));
        Fill(own, new("tutorial_complete", new string('1', 34)));

        Fill(settings, "baseAssetUrl", SFSValue.Of(SFSType.Text, ""));
        Fill(settings, "market", Object(new SFSObject().PutArray("products", [])));
        Fill(settings, "botImages", Texts("RESOURCE_Avatars/bot1"));
        Fill(settings, "tutorialImages", Texts("RESOURCE_Avatars/bot1"));
        Fill(settings, "gameTableSettings", Object(new SFSObject()));
        Fill(settings, "isPistiActive", SFSValue.Of(false));
        Fill(settings, "isVoiceChatActive", SFSValue.Of(false));
        Fill(settings, "tutorialRewards", Array([]));
        Fill(settings, "publicRooms", Array([]));
        Fill(settings, "privateRooms", Array([]));
        Fill(settings, "emojis", Array([]));
        Fill(settings, "appConfigs", Object(new SFSObject().PutInts("logKeys", []).PutObject("rating", new SFSObject().PutInt("minRate", 4)).PutInt("crd", 86_400).PutArray("autoLBManagement", [])));
        Fill(settings, "sc", Object(new SFSObject().PutObject("p", Product(1, 0)).PutBool("a", false)));

        Fill(account, "t", Object(new SFSObject().PutBool("i", false)));
        Fill(account, "rvs", Object(new SFSObject()));

        Fill(notifications, "friendRequestList", Array([]));
        Fill(notifications, "chatData", SFSValue.Of(SFSType.Longs, System.Array.Empty<long>()));
    }

    static SFSObject Product(int type, int value) => new SFSObject().PutInt("productType", type).PutInt("value2", value);

    static SFSValue Object(SFSObject value) => SFSValue.Of(SFSType.Object, value);
    static SFSValue Array(SFSArray value) => SFSValue.Of(SFSType.Array, value);
    static SFSValue Texts(params string[] values) => SFSValue.Of(SFSType.Texts, values);

    static void Fill(SFSObject o, string key, SFSValue value)
    {
        if (!o.Has(key)) o.Put(key, value);
    }

    static void Fill(List<SFSVariable> variables, SFSVariable variable)
    {
        if (!variables.Exists(known => known.Name == variable.Name)) variables.Add(variable);
    }
}
