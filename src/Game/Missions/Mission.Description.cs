namespace Tarvo.Game.Missions;

// Each task has a sentence of its own, for every language puts its parts in another order.
// What this mission doesn't demand leaves its place empty.
partial class Mission
{
    /// <summary>"Join a team" or "Play Spades 5 times at a public table (bet at least $1.000)".</summary>
    public string Description
    {
        get
        {
            var key = $"MISSION.{Sentence}";
            var ofAmount = key + ".AMOUNT";
            var best = ProgressType == MissionProgressType.Amount && Localization.IsKeyExist(ofAmount) ? ofAmount
                : Target > 1 ? key + ".WITH_TIMES" : key;
            var text = Localization.GetTextOrDefault(
                best, key, Least, HowMuch, string.Join(' ', Demands), Subject, StringUtils.ToDotNumber(Target));
            return StringUtils.UppercaseIndexed(StringUtils.RemoveWhiteSpaces(text).TrimEnd(), 0);
        }
    }

    /// <summary>Picks among the pictures of a kind of mission, -1 for the usual one.</summary>
    public int SpriteDetail => (Type, AccountType) switch
    {
        (MissionType.InstallApp, _) => (int?)AppId ?? -1,
        (MissionType.PlayGame or MissionType.WinGame, _) => (int?)GameType ?? -1,
        (MissionType.LinkAccount, LOGIN_TYPES.FACEBOOK) => 1,
        (MissionType.LinkAccount, LOGIN_TYPES.GOOGLE) => 2,
        (MissionType.LinkAccount, LOGIN_TYPES.APPLE) => 3,
        _ => -1,
    };

    string Sentence => Type switch
    {
        MissionType.InstallApp => "INSTALL_APP.DESCRIPTION",
        MissionType.PlayGame when GameType == null && ProgressType != MissionProgressType.Amount => "PLAY_ANY_GAME.BODY",
        MissionType.PlayGame => "PLAY_GAME.BODY",
        MissionType.WinGame => "WIN_GAME.BODY",
        MissionType.PlayHorseRace => "PLAY_HORSE_RACE.BODY",
        MissionType.WinHorseRace => "WIN_HORSE_RACE.BODY",
        MissionType.PlaySlot => "PLAY_SLOT.BODY",
        MissionType.WinSlot => "WIN_SLOT.BODY",
        MissionType.PlayScratch => "PLAY_SCRATCH.BODY",
        MissionType.WinScratch => "WIN_SCRATCH.BODY",
        MissionType.SendAid => "SEND_AID.BODY",
        MissionType.SendGift => "SEND_GIFT.BODY",
        MissionType.SpinFortuneWheel => "SPIN_FORTUNE_WHEEL.BODY",
        MissionType.SpinSpecialWheel => "SPIN_SPECIAL_WHEEL.BODY",
        MissionType.PlayKnockout => "PLAY_KNOCKOUT.BODY",
        MissionType.Purchase when IsOnePackage => "PURCHASE.BODY_1",
        MissionType.Purchase => "PURCHASE.BODY",
        MissionType.JoinTeam => "JOIN_TEAM.DESCRIPTION",
        MissionType.EarnTeamCup => "EARN_TEAM_CUP.DESCRIPTION",
        MissionType.PlayFootballBets => "PLAY_FOOTBALL_BETS.DESCRIPTION",
        MissionType.CheckWhoView => "CHECK_WHO_VIEW.DESCRIPTION",
        MissionType.CheckLastPlayed => "CHECK_RECENT_PLAYED.DESCRIPTION",
        MissionType.OpenLuckyChest => "OPEN_LUCKY_CHEST.DESCRIPTION",
        MissionType.WatchRewardedVideo => "WATCH_REWARDED_VIDEO.DESCRIPTION",
        MissionType.LinkAccount => "LINK_ACCOUNT.DESCRIPTION",
        MissionType.ExchangePremiumFeature => "EXCHANGE_PREMIUM_FEATURE.DESCRIPTION",
        MissionType.InviteFriend => "INVITE_FRIEND.DESCRIPTION",
        MissionType.MakeFriend => "MAKE_FRIENDS.DESCRIPTION",
        MissionType.SendBuddyMessage => "SEND_BUDDY_MESSAGE.DESCRIPTION",
        MissionType.PlayPlinko => "PLAY_PLINKO.BODY",
        MissionType.WinPlinko => "WIN_PLINKO.BODY",
        MissionType.PlayAviator => "PLAY_AVIATOR.BODY",
        MissionType.WinAviator => "WIN_AVIATOR.BODY",
        _ => throw NotSupported(Type),
    };

    /// <summary>One purchase is all that is wanted.</summary>
    bool IsOnePackage => ProgressType == MissionProgressType.Amount && ExpectedProductItem?.Value == Target;

    /// <summary>A least win this close to the stake isn't mentioned.</summary>
    double MultiplierTolerance => Type is MissionType.PlayHorseRace or MissionType.WinHorseRace ? 0.05 : 0.001;

    string Least => ExpectedProductItem is not { } product ? "" : Localization.GetText(
        Type is MissionType.PlayGame or MissionType.WinGame ? "MISSION.PARAMETER.MINIMUM_BET.TABLE" : "MISSION.PARAMETER.MINIMUM_BET",
        product.ToStringProductValue(true, includeProductType: product.ProductType != PRODUCT_TYPES.CHIP, includeDollar: true));

    string HowMuch => (ProgressType, Target) switch
    {
        (MissionProgressType.Amount, _) =>
            Localization.GetText("MISSION.PARAMETER.AMOUNT", ProductStringUtils.ToAbbreviatedValue(Target, includeDollar: true)),
        (_, > 1) => Localization.GetText("MISSION.PARAMETER.TIMES", ProductStringUtils.ToAbbreviatedValue(Target)),
        _ => "",
    };

    IEnumerable<string> Demands
    {
        get
        {
            if (RoomType is { } room) yield return Localization.GetText($"MISSION.ROOM.{room}");
            if (Place is { } place && Localization.IsKeyExist($"MISSION.PLACE.{place}"))
                yield return Localization.GetText($"MISSION.PLACE.{place}");
            if (Math.Abs(Multiplier - 1) >= MultiplierTolerance)
            {
                var multiplier = Multiplier.ToString("0.##", Localization.Numbers);
                yield return Localization.GetText("MISSION.PARAMETER.MINIMUM_MULTIPLIER", multiplier);
            }
            if (IsRewardedVideoRequired) yield return Localization.GetText("MISSION.PARAMETER.REQUIRE_REWARDED_VIDEO");
        }
    }

    string Subject => Type switch
    {
        MissionType.InstallApp => Localization.GetText($"TARVO_APP_{AppId:D}"),
        MissionType.PlayGame or MissionType.WinGame => $"{(GameType is { } game ? T(game) : T("MISSION.ANY_GAME"))}",
        MissionType.LinkAccount => AccountType is LOGIN_TYPES.FACEBOOK or LOGIN_TYPES.GOOGLE or LOGIN_TYPES.APPLE
            ? StringUtils.UppercaseFirstInvariant($"{AccountType}")
            : Localization.GetText("MISSION.ANY_ACCOUNT"),
        MissionType.Purchase => $"{ExpectedProductItem}",
        MissionType.ExchangePremiumFeature =>
            Localization.GetText(ExpectedProductItem is { } feature ? $"PRODUCT.{feature.ProductType}" : "MISSION.ANY_FEATURE"),
        _ => "",
    };
}
