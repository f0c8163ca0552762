/*
 * Builds the chat pictures as three tables keyed by bundle name: still sprites, stickers that
 * carry a word, and looping animations. The sprites and flipbooks are made with the tables and
 * shared from then on. A sticker entry is a function instead, because its word depends on the
 * language at the time of the call; Sticker wraps WithRibbon in a cache for that. Several
 * drawings, such as the tea, serve more than one table: a still picture draws them without a
 * moment, and Loop passes them one.
 */
using System.Collections.Concurrent;
using Tarvo.Game.Art.Drawings;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art;

/// <summary>What players send each other in the chat, by bundle name.</summary>
static class EmojiArt
{
    public static readonly Dictionary<string, VectorSprite> Still = new()
    {
        ["smile"] = Sketch.Thing(Smileys.Smile),
        ["laugh"] = Sketch.Thing(Smileys.Laugh),
        ["wink"] = Sketch.Thing(Smileys.Wink),
        ["cool"] = Sketch.Thing(Smileys.Cool),
        ["love"] = Sketch.Thing(Smileys.Love),
        ["angry"] = Sketch.Thing(Smileys.Angry),
        ["cry"] = Sketch.Thing(Smileys.Cry),
        ["sleepy"] = Sketch.Thing(Smileys.Sleepy),
        ["surprised"] = Sketch.Thing(Smileys.Surprised),
        ["thumbs_up"] = Sketch.Thing(Hands.ThumbUp),
        ["clap"] = Sketch.Thing(Hands.Clap),
        ["tea"] = Sketch.Thing(Treats.Tea),
        ["joy"] = Sketch.Thing(Smileys.Joy),
        ["kiss"] = Sketch.Thing(Smileys.Kiss),
        ["tongue"] = Sketch.Thing(Smileys.Tongue),
        ["think"] = Sketch.Thing(Smileys.Think),
        ["sad"] = Sketch.Thing(Smileys.Sad),
        ["nervous"] = Sketch.Thing(Smileys.Nervous),
        ["angel"] = Sketch.Thing(Smileys.Angel),
        ["devil"] = Sketch.Thing(Smileys.Devil),
        ["starstruck"] = Sketch.Thing(Smileys.Starstruck),
        ["neutral"] = Sketch.Thing(Smileys.Neutral),
        ["thumbs_down"] = Sketch.Thing(Hands.ThumbDown),
        ["heart"] = Sketch.Thing(Tools.Heart),
    };

    /// <summary>Each gives its picture with the word in the player's language.</summary>
    public static readonly Dictionary<string, Func<VectorSprite>> Stickers = new()
    {
        ["sticker_hello"] = Sticker(Hands.Wave, "STICKER.HELLO", Hues.Blue),
        ["sticker_bravo"] = Sticker(Hands.Clap, "STICKER.BRAVO", Hues.Green),
        ["sticker_tea"] = Sticker(Treats.Tea, "STICKER.TEA", Hues.Red),
        ["sticker_luck"] = Sticker(Keepsakes.Amulet, "STICKER.LUCK", Hues.Teal),
        ["sticker_hurry"] = Sticker(Tools.Clock, "STICKER.HURRY", Hues.Orange),
        ["sticker_king"] = Sticker(Prizes.Crown, "STICKER.KING", Hues.Purple),
        ["sticker_haha"] = Sticker(Smileys.Joy, "STICKER.HAHA", Hues.Violet),
        ["sticker_oops"] = Sticker(Smileys.Nervous, "STICKER.OOPS", Hues.Wine),
        ["sticker_thanks"] = Sticker(Keepsakes.Rose, "STICKER.THANKS", Hues.Forest),
        ["sticker_super"] = Sticker(Hands.ThumbUp, "STICKER.SUPER", Hues.Red),
        ["sticker_champion"] = Sticker(Prizes.TeamCup, "STICKER.CHAMPION", Hues.Navy),
        ["sticker_wow"] = Sticker(Smileys.Starstruck, "STICKER.WOW", Hues.Orange),
    };

    /// <summary>
    /// A looping book of n frames divides by n, so the moment runs from 0 up to just below 1: 1.2
    /// seconds make 30 frames, the last at 29/30. A drawing has to lead from there back to its look
    /// at 0, or the loop jumps.
    /// </summary>
    public static readonly Dictionary<string, Flipbook> Animated = new()
    {
        ["animated_joy"] = Loop(1.2, Smileys.Joy),
        ["animated_love"] = Loop(1.2, Smileys.Love),
        ["animated_cry"] = Loop(1.2, Smileys.Cry),
        ["animated_angry"] = Loop(1.2, Smileys.Angry),
        ["animated_cool"] = Loop(2, Smileys.Cool),
        ["animated_sleepy"] = Loop(2, Smileys.Sleepy),
        ["animated_kiss"] = Loop(1.4, Smileys.Kiss),
        ["animated_party"] = Loop(1.4, Smileys.Party),
        ["animated_clap"] = Loop(0.8, Hands.Clap),
        ["animated_wave"] = Loop(1.2, Hands.Wave),
        ["animated_tea"] = Loop(1.6, Treats.Tea),
        ["animated_heart"] = Loop(1, (pen, moment) =>
            pen.Put(Tools.Heart, 50, 50, 82 + 16 * Curves.Bounce(Curves.Between(moment, 0, 0.55f), 2))),
    };

    /// <summary>
    /// Each frame's sprite captures a moment of its own, so it can be drawn later and in any order.
    /// </summary>
    static Flipbook Loop(double seconds, Action<Pen, float> draw) => new(seconds, moment => Sketch.Thing(pen => draw(pen, moment)));

    static Func<VectorSprite> Sticker(Action<Pen> draw, string key, Color ribbon)
    {
        // One cache for each sticker, kept alive by the returned function. Its key is the
        // translated word, so the same word gives the same sprite again, also after the language
        // has changed and changed back.
        ConcurrentDictionary<string, VectorSprite> byWord = [];
        // The text is looked up on each call, which lets a change of language show at once.
        return () => byWord.GetOrAdd(Localization.GetText(key), word => WithRibbon(draw, word, ribbon));
    }

    static VectorSprite WithRibbon(Action<Pen> draw, string word, Color ribbon) => Sketch.Sticker(pen =>
    {
        // The picture's square reaches down to 39 + 35 = 74 and the ribbon begins at 66, so the
        // ribbon must come later to lie over its foot.
        pen.Put(draw, 50, 39, 70, 5);
        // Turns ribbon and word together about the ribbon's middle, up to the end of the drawing.
        using var tilt = pen.Turned(-6, 50, 78);
        pen.Solid("M6 66H94L90 78L94 90H6L10 78Z", ribbon);
        // At half height the notches leave the ribbon from 10 to 90; the limit of 73 keeps a long
        // word between them.
        var letters = Letters(word, 50, 78.4f, 18, widest: 73);
        // Goes under the white, which covers the inner half of the line and leaves a rim of 1.2.
        pen.Line(letters, ribbon.Rim(), 2.4f);
        pen.Fill(letters, Color.White);
    });
}
