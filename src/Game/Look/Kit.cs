using System.Collections.Concurrent;

namespace Tarvo.Game.Look;

/// <summary>
/// The parts that have the game's look.
/// With <see cref="Layouts"/> and <see cref="Anchoring"/> they are the words that layouts are written in.
/// </summary>
public static partial class Kit
{
    /// <summary>
    /// Around text and icons on buttons, whose colours are too light for white alone; under titles that lie on pictures;
    /// and under the largest letters.
    /// </summary>
    public static readonly Shadow
        SharpShadow = new(1, 2, Palette.Ink.WithAlpha(0.85f)) { Spread = 1.7f },
        SoftShadow = new(3, 8, Color.Black.WithAlpha(0.35f)),
        DeepShadow = new(5, 12, Palette.Ink) { Spread = 3 };

    /// <summary>No text is smaller, and nothing to press is lower.</summary>
    public const float SmallestText = 20, SmallestControl = 64;

    // To name one icon, the runtime reads the names of all 7,000, and forgets them at the next garbage collection.
    static readonly ConcurrentDictionary<Icons, string> iconNames = [];

    /// <summary>A surface, or any other sprite, with parts on it. Without a size it takes theirs.</summary>
    public static Image Panel(VectorSprite sprite, params ReadOnlySpan<Part> parts)
    {
        var plate = New<Image>("Panel", parts).Fit();
        plate.Sprite = sprite;
        return plate;
    }

    /// <summary>Parts that are moved, faded and hidden together.</summary>
    public static OpacityGroup Group(params ReadOnlySpan<Part> parts) => New<OpacityGroup>("Group", parts).Fit();

    /// <summary>One line of text. What doesn't fit gets smaller, down to <see cref="SmallestText"/>, and then ends in "…".</summary>
    public static Label Label(
        Words text, float size, FontWeight weight = FontWeight.Bold, Color? color = null, TextAlign align = TextAlign.Left)
    {
        var label = New<Label>("").Fit();
        (label.Size, label.Weight, label.Align, label.Tint) = (size, weight, align, color ?? Palette.Text);
        (label.SmallestSize, label.Shortens, label.Words) = (SmallestText, true, text);
        return label;
    }

    /// <summary>Heavy letters, as for titles and amounts.</summary>
    public static Label Title(Words text, float size, Color? color = null, TextAlign align = TextAlign.Left) =>
        Label(text, size, FontWeight.Black, color, align);

    /// <summary>Small, quiet letters under or beside a text.</summary>
    public static Label Note(Words text, float size = 22, TextAlign align = TextAlign.Left) =>
        Label(text, size, FontWeight.Regular, Palette.SecondText, align);

    /// <summary>Goes on in further lines where it is too wide.</summary>
    public static Label Wrapped(this Label label, int maxLines = int.MaxValue)
    {
        (label.Wraps, label.AvoidsOrphans, label.MaxLines) = (true, true, maxLines);
        return label;
    }

    /// <summary>Says that the text may end in "…": it is a player's name or message, whose length we don't choose.</summary>
    public static Label Cuttable(this Label label)
    {
        label.MayBeCut = true;
        return label;
    }

    /// <inheritdoc cref="Label.IsSteady"/>
    public static Label Steady(this Label label)
    {
        label.IsSteady = true;
        return label;
    }

    public static Label Over(this Label label, Shadow shadow)
    {
        label.Shadow = shadow;
        return label;
    }

    public static IconGraphic Over(this IconGraphic icon, Shadow? shadow)
    {
        icon.Shadow = shadow;
        return icon;
    }

    public static IconGraphic Icon(Icons icon, Color? color = null)
    {
        var sign = New<IconGraphic>(NameOf(icon)).Sized(44, 44);
        sign.TakesHits = false;
        sign.Icon = icon;
        sign.Tint = color ?? Palette.Text;
        return sign;
    }

    static string NameOf(Icons icon) => iconNames.GetOrAdd(icon, static icon => icon.ToString());

    public static Pair Pair(Icons icon, Label text) => New<Pair>("Pair", Icon(icon, text.Tint).Over(text.Shadow), text).Fit();

    /// <summary>A picture, as of a chip, and its text.</summary>
    public static Pair Pair(VectorSprite picture, Label text) => New<Pair>("Pair", Panel(picture), text).Fit();

    public static AvatarRing Portrait(VectorSprite portrait, Color ring)
    {
        var photo = New<AvatarRing>("AvatarRing").Sized(96, 96);
        (photo.Portrait, photo.Ring) = (portrait, ring);
        return photo;
    }

    /// <summary>A button with anything on it.</summary>
    public static Button Button(Plate plate, string name, Part content)
    {
        var top = Panel(plate.Top, content).Fill();
        var button = New<Button>(name, top).Fit().AtLeast(SmallestControl, SmallestControl);
        var look = new ButtonLook { Plate = plate, Foot = button.Object.Add<Image>(), Top = top };
        button.Object.Add(look);
        button.Object.Add(new SoundInteractable());
        return button;
    }

    public static Button Button(Plate plate, Words text, float size = 32) =>
        Captioned(plate, text, size, Title(text, size, align: TextAlign.Center).Over(SharpShadow));

    public static Button Button(Plate plate, Icons icon, Words text, float size = 32) =>
        Captioned(plate, text, size, Pair(icon, Title(text, size).Over(SharpShadow)).Centered());

    public static Button Button(Plate plate, VectorSprite picture, Words text, float size = 32) =>
        Captioned(plate, text, size, Pair(picture, Title(text, size).Over(SharpShadow)).Centered());

    /// <param name="share">How much of the button the icon takes.</param>
    public static Button Button(Plate plate, Icons icon, float share = 0.545f) =>
        Button(plate, NameOf(icon), Icon(icon).Over(plate == Plates.Quiet ? null : SharpShadow).Share(share)).Sized(72, 72);

    /// <summary>One of a column of buttons, which makes them all as wide as itself.</summary>
    public static Button WideButton(Plate plate, Icons icon, Words text) => Button(plate, icon, text, 26).Sized(height: 72);

    /// <summary>An icon that leads somewhere.</summary>
    public static Button IconButton(Icons icon) => Button(Plates.Quiet, icon).Sized(88, 88);

    /// <summary>A count on its parent's upper right corner, hidden while it is 0.</summary>
    public static UIBadge Badge()
    {
        var badge = New<UIBadge>("Badge").AtRight(-8, -8, 36, 36).Free().Hidden();
        badge.TakesHits = false;
        return badge;
    }

    /// <summary>Words in a text that lead somewhere. They are higher than they look, so that they are easy to press.</summary>
    public static Button Link(Words text, float size)
    {
        var words = Note(text, size).Over(SharpShadow).Fill();
        var line = Panel(Plates.Stroke).AtCenter(0, 0.47f * size, 0, 2).Wide();
        line.Tint = words.Tint;
        var link = New<Button>(text.Name, words, line).Fit().Sized(height: SmallestControl);
        link.Object.Add<HitArea>();
        link.Object.Add(new SoundInteractable());
        link.StateChanged += () => words.Tint = line.Tint = link.IsPressed || link.IsHovered ? Palette.Text : Palette.SecondText;
        return link;
    }

    /// <summary>For a button that is clicked again and again, such as a plus: elsewhere a double click is one click.</summary>
    public static Button Repeating(this Button button)
    {
        button.Repeats = true;
        return button;
    }

    /// <summary>For a button that takes another's place, and that a player in a hurry must not miss.</summary>
    public static Button Urgent(this Button button)
    {
        button.IsUrgent = true;
        return button;
    }

    /// <summary>What a click does, for as long as the button lives.</summary>
    public static Button OnClick(this Button button, Action action)
    {
        button.Clicked += action;
        return button;
    }

    /// <summary>Has a press on a picture, a row or a tile do something. Give it its ground first.</summary>
    public static Button AsButton(this Component part, Action action, SOUNDS sound = SOUNDS.BUTTON_CLICK)
    {
        if (part.Object.Get<Graphic>() == null) part.Object.Add<HitArea>();
        var button = part.Object.Add<Button>().OnClick(action);
        part.Object.Add(new SoundInteractable(sound));
        return button;
    }

    /// <summary>A place in a ranking.</summary>
    public static Image Medal(int place, float textSize) =>
        Panel(Plates.Medal(place), Title($"{place}", textSize, Palette.MedalText, TextAlign.Center).Fill());

    /// <summary>
    /// Grows and fades in whenever it is shown, this many seconds after its screen, and fades out when it is hidden.
    /// It can be pressed before.
    /// </summary>
    public static T Arrives<T>(this T part, double delay) where T : Component
    {
        ((Part)part).Object!.Add(new FadeIn { Delay = delay, Grows = true });
        return part;
    }

    /// <summary>Lets a finger miss by this much, so that small things are easy to press.</summary>
    public static T Reach<T>(this T part, float margin) where T : Component
    {
        New<HitArea>("Reach").Fill(-margin, -margin, -margin, -margin).Object.SetParent(part.Object);
        return part;
    }

    static Button Captioned(Plate plate, Words text, float size, Component caption) =>
        Button(plate, text.Name, caption.Fill(12, 0, 12)).Roomy(1.4f * size).AtLeast(height: Math.Max(SmallestControl, 2.5f * size));
}
