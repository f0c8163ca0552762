using Tarvo.Game.Tables.Hud;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Okey;
using Tarvo.Game.Tables.Seats;
using Tarvo.Rules.Okey;

namespace Tarvo.Game.Tables.Screens;

partial class GameResultListItem
{
    public const float Gap = 20;
    const float TileWidth = 34;

    public static readonly Padding Margins = new(26, 0, 26, 0);

    protected override Part[] Build()
    {
        // The winner's rack of a classic game needs room below the rows.
        var height = sheet.Game.GameMode == GAME_TYPES.OKEY_CLASSIC ? 84 : 124;
        this.Sized(height: height).Named($"Place{place}");
        var cells = Columns(sheet).Select(column => (Part)Row(column.Cell(this)).Aligned(1, 0.5f).Sized(column.Width));
        var row = Row([Medal(place, 32).Sized(58, 58), new SideFaces(side, 0.74f * height), Names().Grow(), .. cells]);
        return [Panel(side.Exists(seat => seat.IsItMe) ? Plates.BestRow : Plates.Row, row.Gaps(Gap, Margins)).Fill().Arrives(Delay)];
    }

    int PenaltyOf(PlayerActor seat) => (sheet.Game as OkeyGame)?.PenaltyOf(seat.PlayerId) ?? 0;

    static Image TileOf(int id) => GameResultOkeyWinnerItem.TileOf(id, TileWidth);

    ColumnLayout Names() => Column([.. side.Select(Name), TilesLeft is { } tiles ? Hand(tiles) : null]).Gaps(6);

    Part Name(PlayerActor seat) => Row(
        Title(seat.PlayerName, side.Count == 1 ? 34 : 30, seat.IsAway ? Palette.SecondText : null).Cuttable(),
        BidOf(seat) is { } bid ? Note($"{bid.Made} / {GameUtils.GetBatakTargetBidString(bid.BlindNill, bid.Bid)}", 26).AtLeast(84) : null,
        PenaltyOf(seat) is > 0 and var penalty
            ? Label(T("RESULT.PENALTY", penalty), 24, color: Palette.Loss)
            : null
    ).Gaps(16);

    /// <summary>A player with no tile left has finished, and shows the one that did it.</summary>
    RowLayout Hand(int[] tiles) => Row(
        tiles.Length > 0
            ? Row([.. tiles.Select(TileOf)]).Gaps(1)
            : GameResultOkeyWinnerItem.LastTile(((IOkeyGameResult)sheet.Result).LastTileId, TileWidth, Palette.Gain),
        Factor(tiles) is > 1 and var factor ? Label($"×{factor}", 24, color: Palette.Gold) : null
    ).Gaps(12);

    /// <summary>How often a hand of Okey 101 has counted: pairs, an okey thrown last and a finish in one go each double it.</summary>
    int Factor(int[] tiles)
    {
        var plain = Okey101Table.PlainScore(tiles, hasOpened: tiles.Length < Okey101Table.TilesInHand, ((OkeyGame)sheet.Game).SpecialId);
        return (Round.Score - PenaltyOf(side[0])) / plain;
    }

    AnimatedJackpotController Pot() => jackpot = new AnimatedJackpotController(sheet.PotShare);

    RowLayout? Cups()
    {
        if (place != 1) return null;
        return Row(WebImage(GameManager.Account!.TeamConfig.CupAsset).Sized(44, 44), Title($"{sheet.EventCupReward}", 30)).Gaps(6);
    }

    Pair? Reward() =>
        place == 1 ? Pair(Treasures.Chip, Counted(Title("0", 32, Palette.Gold).Named("Prize"), sheet.RoomReward, hasPlus: true)) : null;

    Pair Verdict() => score.KnockoutResult switch
    {
        KNOCKOUT_RESULT.WINNER => Pair(Icons.ArrowUpBold, Title(T("RESULT.KNOCKOUT.WINNER"), 26, Palette.Gain)),
        KNOCKOUT_RESULT.REPLAY => Pair(Icons.HeartBroken, Title(T("RESULT.KNOCKOUT.REPLAY"), 26, Palette.Gold)),
        KNOCKOUT_RESULT.KNOCKED_OUT => Pair(Icons.CloseThick, Title(T("RESULT.KNOCKOUT.KNOCKED_OUT"), 26, Palette.Loss)),
        _ => Pair(Icons.Logout, Title(T("RESULT.KNOCKOUT.LEFT"), 26, Palette.SecondText)),
    };

    Label SideBid() => Title($"{side.Sum(seat => BidOf(seat)?.Made)} / {side.Sum(seat => BidOf(seat)?.Bid)}", 32);

    RowLayout LastRound() => Row(LastTricks is { } tricks ? Note(tricks, 26) : null, Gain(Round.Score)).Gaps(16);

    Label Total() => Number(score.TotalScore.Score, 40).Named("Total");

    Label Number(int value, float size) => Counted(Title("0", size, align: TextAlign.Right), value, hasPlus: false);

    /// <summary>In Okey 101 points are penalties.</summary>
    Label Gain(int points)
    {
        var gain = sheet.Game.GameMode == GAME_TYPES.OKEY_101 ? -points : points;
        return Counted(Title("0", 32, gain == 0 ? Palette.SecondText : gain > 0 ? Palette.Gain : Palette.Loss, TextAlign.Right), points, hasPlus: true);
    }

    Label Counted(Label label, long value, bool hasPlus)
    {
        var counter = label.Object.Add(new Counter { HasPlus = hasPlus });
        numbers.Add((counter, value));
        // With room for all digits from the start, nothing beside it moves while it counts.
        label.Steady();
        counter.Set(value);
        counter.Set(0);
        return label;
    }
}
