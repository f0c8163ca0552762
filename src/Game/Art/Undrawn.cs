using Tarvo.Engine.Drawing;
using static Tarvo.Game.Art.Pictures;

namespace Tarvo.Game.Art;

public static class ChestArt
{
    public const int Count = 5;
    static readonly Flipbook opening = new(0.8, _ => Unknown, loops: false);
    public static VectorSprite Closed(int index) => Unknown;
    public static VectorSprite Open(int index) => Unknown;
    public static Flipbook Opening(int index) => opening;
}

public static class Awards
{
    public static readonly VectorSprite TeamCup = Unknown, Crown = Unknown, Star = Unknown;
    public static VectorSprite Cup(int place) => Unknown;
    public static VectorSprite Medal(int place) => Unknown;
    public static VectorSprite Jackpot(MAIN_GAME_TYPES family) => Unknown;
}

public static class Crests
{
    public static VectorSprite TeamLogo(int number) => Unknown;
    public static VectorSprite Badge(int number) => Unknown;
    public static VectorSprite Horoscope(int number) => Unknown;
}

public static class GameArt
{
    public static readonly VectorSprite Knockout = Unknown, FortuneWheel = Unknown;
    public static VectorSprite Of(GAME_TYPES game) => Unknown;
    public static VectorSprite Of(MAIN_GAME_TYPES family) => Unknown;
    public static VectorSprite Of(MiniGameTypes game) => Unknown;
    public static VectorSprite Of(TARVO_APP app) => Unknown;
}

public static class GuideArt
{
    public static readonly VectorSprite HandUp = Unknown, HandsTogether = Unknown, Presenting = Unknown, PointingHand = Unknown;
}

public static class FlagArt
{
    public static readonly VectorSprite Turkish = Unknown, English = Unknown;
}

public static class GiftArt
{
    public static bool LeavesIcon(string address) => true;
}

public static class Things
{
    public static readonly VectorSprite
        GiftBox = Unknown, Megaphone = Unknown, Lock = Unknown, Key = Unknown, Clock = Unknown, Calendar = Unknown, Video = Unknown,
        Heart = Unknown, Ticket = Unknown, Envelope = Unknown, Bell = Unknown, Target = Unknown, Friends = Unknown, Door = Unknown,
        Robot = Unknown, Football = Unknown, Horse = Unknown, Dice = Unknown, Tea = Unknown;
}
