/*
 * Lists the portraits as data in three arrays: the free ones, the rented ones and the computer
 * players with their names. A row gives haircut, hair colour, skin, outfit and cloth colour in
 * that order, and its braces set extras such as beard, glasses or hat. For Scarf the second value
 * colours the cloth on the head instead of hair. Short names come from Hues, Hair and Outfit
 * through the static imports, while the usual skin and hair tones are declared here. Static fields
 * are filled top to bottom, so the tones must stay above the arrays that read them.
 */
using static Tarvo.Game.Art.Hues;
using static Tarvo.Game.Art.People.Hair;
using static Tarvo.Game.Art.People.Outfit;

namespace Tarvo.Game.Art.People;

/// <summary>Everybody who has a portrait.</summary>
static class Cast
{
    /// <summary>
    /// The first five are skin tones from lightest to darkest, the other five hair colours. They
    /// are base colours: the drawing code makes shades from them, such as brows from the hair
    /// colour darkened by 0.28, so a change here moves those too. Bald rows need a hair colour as
    /// well, because brows, beard and moustache use it. A name declared in this class wins over the
    /// same name from a static import, so Black in a row means #2E2226. Hair may also take a colour
    /// from Hues, as the Bob in Violet does.
    /// </summary>
    public static readonly Color
        Fair = Color.Hex("#FFDCC0"), Light = Color.Hex("#F7C8A0"), Olive = Color.Hex("#E5AC7C"), Tan = Color.Hex("#C98A58"),
        Dark = Color.Hex("#96603C"),
        Black = Color.Hex("#2E2226"), Chestnut = Color.Hex("#633820"), Auburn = Color.Hex("#B04E24"), Blond = Color.Hex("#E8B548"),
        Grey = Color.Hex("#C4C8D4");

    /// <summary>
    /// Eye colours for the rows that set Iris; a row without one keeps what Person starts with. The
    /// value is a middle tone: DrawEyes fills the iris with a version darkened by 0.5 and one
    /// lightened by 0.12, so a very dark colour here would hardly stand out from the pupil. Both
    /// are used in all three arrays, so changing one recolours people in each of them. Like the
    /// tones above, they must be set before the arrays: placed below, they would still hold the
    /// default value of Color when the rows read them.
    /// </summary>
    static readonly Color blueEyes = Color.Hex("#3C8AD0"), greenEyes = Color.Hex("#4A9650");

    /// <summary>Those that cost nothing, men and women by turns.</summary>
    public static readonly Person[] Free =
    [
        new(Parted, Chestnut, Light, Shirt, Snow),
        new(Long, Black, Light, Blouse, Red) { Mouth = Mouth.Grin },
        new(Quiff, Black, Olive, Jacket, Coal) { Beard = Beard.Stubble, Mouth = Mouth.Smirk },
        new(Bun, Blond, Fair, Turtleneck, Forest) { Iris = blueEyes, HasEarrings = true, Mouth = Mouth.Smile },
        new(Bald, Grey, Light, Waistcoat, Cocoa) { Beard = Beard.Moustache, Glasses = Glasses.Round, IsOld = true, Mouth = Mouth.Smile },
        new(Bob, Chestnut, Olive, Striped, Navy) { Mouth = Mouth.Laugh },
        new(Short, Auburn, Fair, Shirt, Forest) { Beard = Beard.Full, Iris = greenEyes },
        new(Scarf, Teal, Light, Tee, Cream) { Mouth = Mouth.Smile },
        new(Curly, Black, Dark, Hoodie, Gold) { Mouth = Mouth.Laugh },
        new(Wavy, Auburn, Fair, Blouse, Teal) { Iris = greenEyes },
        new(Short, Black, Olive, Waistcoat, Slate) { Beard = Beard.Moustache, Hat = Hats.FlatCap, Mouth = Mouth.Smile },
        new(Curls, Black, Dark, Tee, Orange) { HasEarrings = true },
        new(Spiky, Blond, Fair, Hoodie, Red) { Iris = blueEyes },
        new(Ponytail, Chestnut, Light, Jacket, Blue) { Mouth = Mouth.Smirk },
        new(Parted, Grey, Olive, Suit, Navy) { IsOld = true, Glasses = Glasses.Square },
        new(Bun, Grey, Fair, Gown, Purple) { IsOld = true, Glasses = Glasses.Round, Mouth = Mouth.Smile },
        new(Buzz, Black, Tan, Tee, Snow) { Beard = Beard.Goatee },
        new(Braids, Blond, Light, Striped, Red) { Iris = blueEyes, Mouth = Mouth.Laugh },
        new(Mane, Chestnut, Light, Turtleneck, Coal) { Beard = Beard.Full, Mouth = Mouth.Smile },
        new(Pixie, Black, Olive, Shirt, Gold) { Glasses = Glasses.Square, HasEarrings = true },
        new(Short, Chestnut, Fair, Jacket, Forest) { Hat = Hats.Beanie(Orange), Beard = Beard.Stubble },
        new(Scarf, Wine, Olive, Tee, Coal),
        new(Quiff, Chestnut, Tan, Shirt, Pink) { Glasses = Glasses.Sun },
        new(Long, Chestnut, Fair, Turtleneck, Cream) { Hat = Hats.Beret(Red), Mouth = Mouth.Smile },
    ];

    /// <summary>Those in costume, which are rented.</summary>
    public static readonly Person[] Rented =
    [
        new(Short, Grey, Light, Robe, Wine) { Beard = Beard.Long, Hat = Hats.Crown, Iris = blueEyes, Mouth = Mouth.Smile },
        new(Wavy, Black, Olive, Gown, Forest) { Hat = Hats.Tiara, HasEarrings = true, Mouth = Mouth.Smile },
        new(Buzz, Black, Olive, Robe, Forest) { Beard = Beard.Full, Hat = Hats.Turban, Mouth = Mouth.Smile },
        new(Long, Blond, Fair, Blouse, Snow) { Hat = Hats.Wreath, Iris = greenEyes },
        new(Short, Grey, Tan, Uniform, Navy) { Beard = Beard.Full, Hat = Hats.Captain, IsOld = true },
        new(Bob, Violet, Light, Hoodie, Coal) { Hat = Hats.Headphones, Mouth = Mouth.Laugh },
        new(Mane, Black, Olive, Uniform, Wine) { Beard = Beard.Goatee, Glasses = Glasses.Patch, Hat = Hats.Pirate },
        new(Pixie, Auburn, Fair, Turtleneck, Snow) { Hat = Hats.Helmet, Iris = blueEyes },
        new(Short, Black, Light, Suit, Coal) { Beard = Beard.Moustache, Hat = Hats.Fez, Mouth = Mouth.Smile },
        new(Wavy, Chestnut, Tan, Blouse, Yellow) { Hat = Hats.Straw, Glasses = Glasses.Sun },
        new(Short, Chestnut, Fair, Tuxedo, Coal) { Beard = Beard.Goatee, Hat = Hats.TopHat, Mouth = Mouth.Smirk },
        new(Braids, Black, Dark, Uniform, Snow) { Hat = Hats.Chef, Mouth = Mouth.Laugh },
    ];

    /// <summary>The computer players, in the order in which the local server numbers them.</summary>
    public static readonly (string Name, Person Person)[] Computers =
    [
        ("Elif", new(Long, Chestnut, Light, Blouse, Teal) { Mouth = Mouth.Smile }),
        ("Deniz", new(Curly, Chestnut, Olive, Striped, Navy) { Iris = blueEyes }),
        ("Mert", new(Quiff, Black, Light, Hoodie, Blue)),
        ("Zeynep", new(Scarf, Violet, Light, Tee, Snow)),
        ("Kerem", new(Parted, Chestnut, Olive, Shirt, Red) { Beard = Beard.Stubble, Mouth = Mouth.Smirk }),
        ("Ayşe", new(Scarf, Forest, Olive, Tee, Sand) { IsOld = true, Mouth = Mouth.Smile }),
        ("Baran", new(Short, Black, Tan, Jacket, Cocoa) { Beard = Beard.Full }),
        ("Selin", new(Wavy, Blond, Fair, Blouse, Purple) { Iris = greenEyes }),
        ("Emre", new(Short, Chestnut, Light, Shirt, Forest) { Glasses = Glasses.Square }),
        ("Defne", new(Bun, Auburn, Fair, Striped, Forest) { HasEarrings = true, Mouth = Mouth.Laugh }),
        ("Can", new(Spiky, Black, Light, Tee, Orange) { Mouth = Mouth.Laugh }),
        ("Melis", new(Ponytail, Blond, Light, Hoodie, Pink) { Iris = blueEyes }),
        ("Onur", new(Buzz, Chestnut, Olive, Turtleneck, Navy) { Beard = Beard.Goatee, Mouth = Mouth.Smile }),
        ("Ece", new(Bob, Black, Fair, Turtleneck, Red) { Mouth = Mouth.Smirk }),
        ("Tolga", new(Mane, Black, Olive, Tee, Coal) { Beard = Beard.Stubble }),
        ("İpek", new(Long, Auburn, Fair, Gown, Navy) { Iris = greenEyes }),
        ("Kaan", new(Quiff, Blond, Fair, Jacket, Red) { Iris = blueEyes, Mouth = Mouth.Smirk }),
        ("Nehir", new(Braids, Chestnut, Light, Tee, Blue) { Iris = blueEyes }),
        ("Serkan", new(Parted, Black, Olive, Suit, Slate) { Beard = Beard.Full, Mouth = Mouth.Smile }),
        ("Ceren", new(Curls, Chestnut, Olive, Blouse, Gold) { HasEarrings = true }),
        ("Umut", new(Curly, Auburn, Fair, Hoodie, Forest) { Glasses = Glasses.Round }),
        ("Derya", new(Wavy, Black, Tan, Shirt, Snow) { Mouth = Mouth.Laugh }),
        ("Yiğit", new(Buzz, Black, Tan, Tee, Red) { Beard = Beard.Stubble }),
        ("Gizem", new(Long, Black, Olive, Jacket, Coal) { Glasses = Glasses.Sun, Mouth = Mouth.Smirk }),
        ("Levent", new(Parted, Grey, Light, Turtleneck, Wine) { Beard = Beard.Goatee, IsOld = true }),
        ("Aslı", new(Pixie, Chestnut, Light, Blouse, Orange) { HasEarrings = true }),
        ("Barış", new(Mane, Chestnut, Light, Waistcoat, Purple) { Beard = Beard.Moustache }),
        ("Esra", new(Scarf, Pink, Fair, Tee, Navy) { Glasses = Glasses.Round, Mouth = Mouth.Smile }),
        ("Hakan", new(Bald, Black, Olive, Shirt, Blue) { Beard = Beard.Full, Mouth = Mouth.Laugh }),
        ("Pelin", new(Bob, Auburn, Fair, Shirt, Teal) { Glasses = Glasses.Square }),
        ("Arda", new(Spiky, Chestnut, Fair, Striped, Red)),
        ("Sibel", new(Curls, Auburn, Light, Gown, Wine) { Mouth = Mouth.Smile }),
        ("Cem", new(Short, Black, Light, Jacket, Navy) { Glasses = Glasses.Sun, Beard = Beard.Goatee }),
        ("Leyla", new(Wavy, Black, Olive, Gown, Red) { HasEarrings = true, Mouth = Mouth.Smile }),
        ("Orhan", new(Short, Grey, Olive, Waistcoat, Cocoa) { Beard = Beard.Moustache, Hat = Hats.FlatCap, IsOld = true }),
        ("Nil", new(Pixie, Blond, Fair, Striped, Coal) { Iris = blueEyes, Mouth = Mouth.Laugh }),
        ("Volkan", new(Quiff, Auburn, Light, Tee, Slate) { Beard = Beard.Full }),
        ("Buse", new(Ponytail, Black, Olive, Tee, Violet) { HasEarrings = true, Mouth = Mouth.Laugh }),
        ("Tuna", new(Short, Blond, Fair, Hoodie, Teal) { Hat = Hats.Beanie(Navy), Iris = greenEyes }),
        ("Işıl", new(Bun, Blond, Light, Blouse, Blue) { Glasses = Glasses.Round }),
        ("Ferhat", new(Parted, Black, Tan, Waistcoat, Coal) { Beard = Beard.Moustache, Mouth = Mouth.Smile }),
        ("Oya", new(Bob, Grey, Fair, Gown, Teal) { IsOld = true, Iris = blueEyes }),
        ("Sinan", new(Bald, Grey, Light, Suit, Cocoa) { Glasses = Glasses.Square, Beard = Beard.Full, IsOld = true }),
        ("Yasemin", new(Long, Chestnut, Tan, Turtleneck, Gold)),
        ("Murat", new(Short, Black, Olive, Suit, Navy) { Beard = Beard.Moustache }),
        ("Lale", new(Bun, Black, Light, Shirt, Red) { HasEarrings = true, Mouth = Mouth.Smile }),
        ("Rüya", new(Braids, Auburn, Fair, Hoodie, Violet) { Iris = greenEyes, Mouth = Mouth.Smile }),
        ("Poyraz", new(Curly, Black, Tan, Jacket, Blue) { Beard = Beard.Stubble, Mouth = Mouth.Smirk }),
    ];
}
