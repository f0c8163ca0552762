using Material.Icons;
using Tarvo.Engine.Drawing;
using static Tarvo.Engine.UI.Layouts;

namespace Tarvo.Game.Look;

/// <summary>
/// The parts that have the game's look.
/// With <see cref="Layouts"/> and <see cref="Anchoring"/> they are the words that layouts are written in.
/// </summary>
public static partial class Kit
{
    /// <summary>Under text on buttons, under titles that lie on pictures, and under the largest letters.</summary>
    public static readonly Shadow
        SharpShadow = new(2, 0, Color.Black.WithAlpha(0.22f)),
        SoftShadow = new(3, 8, Color.Black.WithAlpha(0.35f)),
        DeepShadow = new(7, 0, Color.Black.WithAlpha(0.3f));

    /// <summary>A surface, or any other sprite, with parts on it.</summary>
    public static Image Panel(VectorSprite sprite, params ReadOnlySpan<Part> parts)
    {
        var plate = New<Image>("Panel", parts);
        plate.Sprite = sprite;
        return plate;
    }

    /// <summary>Parts that are moved, faded and hidden together.</summary>
    public static OpacityGroup Group(params ReadOnlySpan<Part> parts) => New<OpacityGroup>("Group", parts);

    /// <summary>One line of text. What doesn't fit gets smaller.</summary>
    public static Label Label(string text, float size, FontWeight weight = FontWeight.Bold, Color? color = null, TextAlign align = TextAlign.Left)
    {
        var label = New<Label>(text);
        (label.Text, label.Size, label.Weight, label.Align) = (text, size, weight, align);
        label.Tint = color ?? Palette.Text;
        label.SmallestScale = 0.5f;
        return label;
    }

    /// <summary>Heavy letters, as for titles and amounts.</summary>
    public static Label Title(string text, float size, Color? color = null, TextAlign align = TextAlign.Left) =>
        Label(text, size, FontWeight.Black, color, align);

    public static Label Over(this Label label, Shadow shadow)
    {
        label.Shadow = shadow;
        return label;
    }

    public static IconGraphic Icon(MaterialIconKind icon, Color? color = null)
    {
        var sign = New<IconGraphic>(icon.ToString());
        sign.TakesHits = false;
        sign.Icon = icon;
        sign.Tint = color ?? Palette.Text;
        return sign;
    }

    /// <summary>An icon and its text.</summary>
    public static Pair Pair(MaterialIconKind icon, Label text) => New<Pair>("Pair", Icon(icon, text.Tint), text.Fit(height: false));

    /// <summary>A picture, as of a chip, and its text.</summary>
    public static Pair Pair(VectorSprite picture, Label text) => New<Pair>("Pair", Panel(picture), text.Fit(height: false));

    public static AvatarRing Portrait(VectorSprite portrait, Color ring)
    {
        var photo = New<AvatarRing>("AvatarRing");
        (photo.Portrait, photo.Ring) = (portrait, ring);
        return photo;
    }

    /// <summary>A button with anything on it.</summary>
    public static Button Button(Plate plate, string name, Part content)
    {
        var top = Panel(plate.Top, content).Fill();
        var button = New<Button>(name, top);
        var look = new ButtonLook { Plate = plate, Foot = button.Object.Add<Image>(), Top = top };
        button.Object.Add(look);
        return button;
    }

    public static Button Button(Plate plate, string text, float size = 32) =>
        Button(plate, text, Title(text, size, align: TextAlign.Center).Over(SharpShadow).Fill(12, 0, 12));

    public static Button Button(Plate plate, MaterialIconKind icon, string text, float size = 32) =>
        Button(plate, text, Pair(icon, Title(text, size).Over(SharpShadow)).InMiddle());

    public static Button Button(Plate plate, VectorSprite picture, string text, float size = 32) =>
        Button(plate, text, Pair(picture, Title(text, size).Over(SharpShadow)).InMiddle());

    /// <param name="share">How much of the button the icon takes.</param>
    public static Button Button(Plate plate, MaterialIconKind icon, float share = 0.545f) =>
        Button(plate, icon.ToString(), Icon(icon).Share(share));

    /// <summary>An icon that leads somewhere, and how much is new there.</summary>
    public static Button IconButton(MaterialIconKind icon, int news = 0)
    {
        var badge = New<Badge>("Badge").AtRight(-8, -8, 36, 36);
        badge.TakesHits = false;
        badge.Count = news;
        var button = Button(Plates.Quiet, icon);
        badge.Object.SetParent(button.Object);
        return button;
    }

    /// <summary>Words in a text that lead somewhere. They are higher than they look, so that they are easy to press.</summary>
    public static Button Link(string text, float size)
    {
        var words = Label(text, size, FontWeight.Regular, Palette.SecondText).Fill();
        var line = Panel(Plates.Stroke).AtCenter(0, 0.47f * size, 0, 2).Wide();
        line.Tint = words.Tint;
        var link = New<Button>(text, words, line).Sized(words.PreferredWidth, 64);
        link.Object.Add<HitArea>();
        link.StateChanged += () => words.Tint = line.Tint = link.IsPressed ? Palette.Text : Palette.SecondText;
        return link;
    }

    /// <summary>A place in a ranking.</summary>
    public static Image Medal(int place) => Panel(Plates.Medal(place), Title(place.ToString(), 32, Palette.MedalText, TextAlign.Center).Fill());

    /// <summary>Grows and fades in whenever it is shown, this many seconds after its screen. It can be pressed before.</summary>
    public static T Arrives<T>(this T part, double delay) where T : Component
    {
        part.Object.Add(new FadeIn { Delay = delay, Grows = true });
        return part;
    }

    /// <summary>A row of a list. The best one shines.</summary>
    public static Image ListRow(bool isBest, params ReadOnlySpan<Part> parts) => Panel(isBest ? Plates.BestRow : Plates.Row, parts);

    /// <summary>How much the player has of something, with a button to get more.</summary>
    public static Balance Balance(VectorSprite treasure, long amount)
    {
        var balance = New<Balance>("Balance");
        (balance.Treasure, balance.Amount) = (treasure, amount);
        return balance;
    }

    public static Tabs Tabs(float size, params string[] texts)
    {
        var tabs = New<Tabs>("Tabs");
        (tabs.Texts, tabs.Size) = (texts, size);
        return tabs;
    }

    /// <summary>Lets a finger miss by this much, so that small things are easy to press.</summary>
    public static T Reach<T>(this T part, float margin) where T : Component
    {
        New<HitArea>("Reach").Fill(-margin, -margin, -margin, -margin).Object.SetParent(part.Object);
        return part;
    }

    static Pair InMiddle(this Pair pair)
    {
        pair.Align = new(0.5f);
        return pair.Fill(12, 0, 12);
    }
}
