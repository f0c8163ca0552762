/*
 * Plays up to 2000 steps of each game type from AllGames with computer players, and tries up to
 * four distorted moves before a real one. Cheat starts from the computer's own move, which is
 * nearly right already, alters it through the Change overloads and Number, and sends it mostly
 * from the seat whose turn it is. A refused move must leave State as it was, while an accepted one
 * simply advances the game. After either, no card may be in two hands. The random numbers are
 * seeded, so a failure can be repeated.
 */
using Tarvo.Protocol;
using Tarvo.Rules;

namespace Tarvo.Tests.Rules;

/// <summary>Between the moves of a game somebody tries others: slightly wrong ones, and any at all.</summary>
public class CheatingTests
{
    static readonly string[] commands =
    [
        "playcard", "selectbid", "bidblindnil", "selecttrumpsuit", "dig_in_cards", "swap_cards", "takecardfromdeck",
        "takecardfromplayer", "gopair", "openhandokey", "addcard", "collectopenedcards", "givebackcard", "tryfinishgame",
    ];

    readonly Random random = new(0);
    TableGame game = null!;

    [Theory, ClassData(typeof(AllGames))]
    public void A_refused_move_changes_nothing_and_no_card_comes_twice(GAME_TYPES type)
    {
        game = TableGames.Create(type, new TableRules { FinishType = GAME_FINISH_TYPE.ROUND, RoundCount = 3 }, new Random(0));
        game.Start();
        for (var moves = 0; moves < 2000 && !game.IsFinished; moves++)
        {
            if (game.SeatToMove == 0) game.StartRound();
            // A distorted move may still be legal and end the round, so the seat is checked again
            // before each try and before the computer plays.
            for (var i = 0; i < 4 && game.SeatToMove > 0; i++) Cheat();
            if (game.SeatToMove > 0) game.ComputerPlays();
        }
    }

    void Cheat()
    {
        // Taken before ComputerMove, so a change made while choosing a move would show up too when
        // the move is refused.
        var before = State();
        var (command, parameters) = game.ComputerMove();
        if (random.Next(3) == 0) command = commands[random.Next(commands.Length)];
        parameters = Change(parameters);
        var seat = random.Next(5) == 0 ? random.Next(-1, 6) : game.SeatToMove;
        try
        {
            game.Play(seat, command, parameters);
        }
        catch (IllegalMoveException)
        {
            Assert.Equal(before, State());
        }
        catch (Exception e)
        {
            Assert.Fail($"{command} {parameters}: {e}");
        }
        // Negative entries are no card ids and may repeat, so they are dropped before the hands
        // are compared.
        var cards = Enumerable.Range(1, game.SeatCount).SelectMany(player => game.Snapshot(player).Ints("ownCards")!)
            .Where(card => card >= 0).ToList();
        Assert.True(cards.Distinct().Count() == cards.Count, $"{command} {parameters} doubles a card");
    }

    /// <summary>
    /// Joins the views of seat 0 and of each player, so a change that only one player can see is
    /// found as well.
    /// </summary>
    string State() => string.Join('\n', Enumerable.Range(0, game.SeatCount + 1).Select(game.Snapshot).Append(game.AvailableMoves()));

    SFSObject Change(SFSObject o)
    {
        var changed = new SFSObject();
        foreach (var key in o.Keys) changed.Put(key, random.Next(2) == 0 ? o[key] : Change(o[key]));
        return changed;
    }

    SFSValue Change(SFSValue value) => value.Type switch
    {
        SFSType.Int => SFSValue.Of(Number()),
        SFSType.Bool => SFSValue.Of(!value.AsBool),
        SFSType.Ints => SFSValue.Of(SFSType.Ints, Change([.. value.Copy<int>(SFSType.Ints)!], Number)),
        SFSType.Array => SFSValue.Of(SFSType.Array, Change(value.AsArray!)),
        SFSType.Object => SFSValue.Of(SFSType.Object, Change(value.AsObject!)),
        _ => SFSValue.Null,
    };

    SFSArray Change(SFSArray array)
    {
        List<SFSValue> elements = [.. array.Select(one => random.Next(2) == 0 ? one : Change(one))];
        return [.. Change(elements, () => SFSValue.Of(SFSType.Ints, new[] { Number(), Number() }))];
    }

    /// <summary>Doubles, drops, moves or adds something.</summary>
    T[] Change<T>(List<T> list, Func<T> another)
    {
        // The place may equal Count. Cases 0 and 1 then fall through to the default, which
        // appends, so an empty list works too.
        var place = random.Next(list.Count + 1);
        switch (random.Next(4))
        {
            case 0 when place < list.Count: list.Insert(random.Next(list.Count), list[place]); break;
            case 1 when place < list.Count: list.RemoveAt(place); break;
            case 2: list.Reverse(); break;
            default: list.Insert(place, another()); break;
        }
        return [.. list];
    }

    /// <summary>
    /// Two times in three this is a card of the seat's own, if it has any. Otherwise four in five
    /// numbers lie from -2 to 109, just around the 106 tile ids, and the rest come from the whole
    /// int range.
    /// </summary>
    int Number() =>
        game.Snapshot(game.SeatToMove).Ints("ownCards") is { Length: > 0 } own && random.Next(3) > 0 ? own[random.Next(own.Length)]
        : random.Next(5) == 0 ? random.Next(int.MinValue, int.MaxValue) : random.Next(-2, 110);
}
