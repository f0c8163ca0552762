using Tarvo.Rules.Cards;

namespace Tarvo.Game.Art;

/// <summary>The pictures that stand in texts: by name in a sprite tag, or in place of their characters.</summary>
public static class TextPictures
{
    static readonly (string Name, string Characters)[] emoji =
    [
        ("smile", "🙂😊☺"), ("laugh", "😄😀😃😁😆"), ("wink", "😉"), ("cool", "😎"), ("love", "😍🥰"), ("angry", "😡😠"),
        ("cry", "😭😢"), ("sleepy", "😴"), ("surprised", "😮😲😯"), ("thumbs_up", "👍"), ("clap", "👏"), ("tea", "🍵"),
        ("joy", "😂🤣"), ("kiss", "😘"), ("tongue", "😜😛😋"), ("think", "🤔"), ("sad", "🙁☹😞😔"), ("nervous", "😬😅"),
        ("angel", "😇"), ("devil", "😈"), ("starstruck", "🤩"), ("neutral", "😐😑"), ("thumbs_down", "👎"), ("heart", "❤💗💖💕💓💘💝💞"),
    ];

    /// <summary>This runs before the first frame, so no picture is looked up until a text shows it.</summary>
    public static void AddTo(Dictionary<string, SmallPicture> pictures)
    {
        Add("chip", "", () => Treasures.Chip);
        Add("gem", "💎", () => Treasures.Gem);
        Add("cup", "🏆", () => Awards.TeamCup);
        Add("Clubs", "♣", () => SuitShapes.Outlined(Suits.CLUBS));
        Add("Hearts", "♥", () => SuitShapes.Outlined(Suits.HEARTS));
        Add("Spades", "♠", () => SuitShapes.Outlined(Suits.SPADES));
        Add("Diamonds", "♦", () => SuitShapes.Outlined(Suits.DIAMONDS));
        Add("flag-tr", "", () => FlagArt.Turkish, ratio: 1.5f);
        Add("flag-en", "", () => FlagArt.English, ratio: 1.5f);
        foreach (var (name, characters) in emoji) Add(name, characters, () => EmojiArt.Still[name], ratio: 1.1f);

        void Add(string name, string characters, Func<VectorSprite> find, float ratio = 1)
        {
            var picture = pictures[name] = new(new((painter, size) => painter.Sprite(find(), size.ToArea()), margin: 2), ratio);
            foreach (var character in characters.EnumerateRunes()) pictures[character.ToString()] = picture;
        }
    }
}
