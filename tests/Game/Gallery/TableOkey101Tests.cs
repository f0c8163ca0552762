/*
 * Plays the okey table by touch: a tap on a fixed point draws a tile, a long drag upwards throws
 * one, and buttons sort and lay down. The constructor opens the page and waits, so each test
 * begins with 22 tiles in the rack and a throw due. Moves that are not allowed raise no error, so
 * the tests recognise them by an unchanged count.
 */
using System.Numerics;
using Tarvo.Engine.UI;
using Tarvo.Game.Gallery;
using Tarvo.Game.Look;
using Tarvo.Tests.Engine.UI;
using Xunit;

namespace Tarvo.Tests.Game.Gallery;

public sealed class TableOkey101Tests : UIFixture
{
    /// <summary>
    /// The y axis points up, while 452 and 665 are measured from the top of a 1080 high screen: the
    /// points lie at y 628 and 415.
    /// </summary>
    static readonly Vector2 stack = new(1182, 1080 - 452), thrownByKerem = new(432, 1080 - 665);

    readonly Rack rack;

    public TableOkey101Tests()
    {
        rack = Page.Open("table-okey101")!.Object.InChildren<Rack>()!;
        finger.Wait(1);
    }

    int Held => rack.Held.Count();

    [Fact]
    public void A_tile_is_thrown_only_after_one_was_drawn()
    {
        finger.Tap(stack);
        Assert.Equal(22, Held); // one too many already

        Throw();
        Assert.Equal(21, Held);
        Throw();
        finger.Tap(stack); // not my turn yet
        Assert.Equal(21, Held);

        // Twelve seconds let the other seats play. Of the two taps that follow only the first may
        // draw, which gives 22 and not 23.
        finger.Wait(12);
        finger.Tap(stack);
        finger.Tap(stack);
        Assert.Equal(22, Held);
        Throw();
        Assert.Equal(21, Held);
    }

    [Fact]
    public void A_quick_move_to_the_upper_step_throws_nothing()
    {
        var tile = rack.Held.Last();
        finger.Press(tile.Object);
        // 140 is less than half the way that Throw drags. The tile must stay in the rack, yet no
        // longer be the last one.
        finger.MoveBy(0, 140, 0.1);
        finger.Release();
        finger.Wait(0.5);

        Assert.Equal(22, Held);
        Assert.NotEqual(tile, rack.Held.Last());
    }

    [Fact]
    public void Sorted_runs_are_laid_down_and_only_the_rest_stays()
    {
        Press("Seri");
        Press("El Aç");
        // Order makes the places in the rack irrelevant, but the five numbers depend on the
        // opening deal.
        Assert.Equal([16, 27, 31, 45, 51], rack.Held.Select(tile => tile.Tile).Order());
    }

    [Fact]
    public void Each_tile_exists_once_however_long_the_game_lasts()
    {
        for (var round = 0; round < 24; round++)
        {
            Throw();
            finger.Wait(12);
            finger.Tap(round % 2 == 0 ? stack : thrownByKerem);
            finger.Wait(0.5);
            Assert.Equal(22, Held);
            // Negative numbers are left out before the search for doubles. Distinct keeps the
            // order, so the two sequences are equal only without a double: 3, 7, 3 would become 3,
            // 7.
            var seen = engine.Root.AllInChildren<PlayingTile>().Select(tile => tile.Tile).Where(tile => tile >= 0).ToArray();
            Assert.Equal(seen.Distinct(), seen);
        }
    }

    /// <summary>
    /// Tries to throw the first tile and does not check whether it went; callers do that through
    /// Held.
    /// </summary>
    void Throw()
    {
        finger.Press(rack.Held.First().Object);
        finger.MoveBy(0, 300, 0.1);
        finger.Release();
        finger.Wait(0.5);
    }

    void Press(string name)
    {
        engine.Root.AllInChildren<Button>().First(button => button.Object.Name == name).Click();
        finger.Wait(1);
    }
}
