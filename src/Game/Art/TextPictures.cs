using Tarvo.Rules.Cards;

namespace Tarvo.Game.Art;

/// <summary>The pictures that stand in texts: by name in a sprite tag, or in place of their characters.</summary>
public static class TextPictures
{
    public static void AddTo(Dictionary<string, SmallPicture> pictures)
    {
        Add("chip", "", Treasures.Chip);
        Add("gem", "💎", Treasures.Gem);
        Add("cup", "🏆", Awards.TeamCup);
        Add("Clubs", "♣", SuitShapes.Outlined(Suits.CLUBS));
        Add("Hearts", "♥", SuitShapes.Outlined(Suits.HEARTS));
        Add("Spades", "♠", SuitShapes.Outlined(Suits.SPADES));
        Add("Diamonds", "♦", SuitShapes.Outlined(Suits.DIAMONDS));
        Add("flag-tr", "", FlagArt.Turkish, ratio: 1.5f);
        Add("flag-en", "", FlagArt.English, ratio: 1.5f);
        foreach (var (name, characters, sprite) in EmojiArt.Still) Add(name, characters, sprite, ratio: 1.1f);

        void Add(string name, string characters, VectorSprite sprite, float ratio = 1)
        {
            pictures[name] = new(sprite, ratio);
            foreach (var character in characters.EnumerateRunes()) pictures[$"{character}"] = pictures[name];
        }
    }
}
