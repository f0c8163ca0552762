using System.Numerics;
using Material.Icons;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Engine.UI;

namespace Tarvo.Game.Look;

/// <summary>The words that layouts are written in. Each makes a part; <see cref="Places"/> puts it in its place.</summary>
public static class Kit
{
    /// <summary>An object with one component and parts inside it, from back to front.</summary>
    public static T Make<T>(string name, params ReadOnlySpan<Part> parts) where T : Component, new()
    {
        var made = GameEngine.Current.Create(name);
        var component = made.Add<T>();
        foreach (var part in parts) part.Object?.SetParent(made);
        return component;
    }

    /// <summary>A surface with parts on it.</summary>
    public static Skin Plate(Face face, params ReadOnlySpan<Part> parts)
    {
        var skin = Make<Skin>("Plate", parts);
        skin.Face = face;
        return skin;
    }

    /// <summary>Parts that are moved, faded and hidden together.</summary>
    public static OpacityGroup Group(params ReadOnlySpan<Part> parts) => Make<OpacityGroup>("Group", parts);

    public static Caption Label(string text, float size, FontWeight weight = FontWeight.Bold, Color? color = null, TextAlign align = TextAlign.Left)
    {
        var label = Make<Caption>(text);
        label.TakesHits = false;
        label.Text = text;
        label.Style = new TextStyle(size, weight, color ?? Palette.Text);
        label.Align = align;
        return label;
    }

    /// <summary>A heavy line, as for titles and amounts.</summary>
    public static Caption Title(string text, float size, Color? color = null, TextAlign align = TextAlign.Left) =>
        Label(text, size, FontWeight.Black, color, align);

    public static Sign Icon(MaterialIconKind icon, Color? color = null)
    {
        var sign = Make<Sign>(icon.ToString());
        sign.TakesHits = false;
        sign.Icon = icon;
        sign.Tint = color ?? Palette.Text;
        return sign;
    }

    public static Caption With(this Caption caption, MaterialIconKind icon, float size, float gap)
    {
        caption.Icon = icon;
        caption.PictureSize = size;
        caption.Gap = gap;
        return caption;
    }

    public static Caption With(this Caption caption, Face picture, float size, float gap)
    {
        caption.Picture = picture;
        caption.PictureSize = size;
        caption.Gap = gap;
        return caption;
    }

    public static Caption Over(this Caption caption, Shadow shadow)
    {
        caption.Shadow = shadow;
        return caption;
    }

    public static Photo Photo(Face portrait, Color ring, float ringWidth = 5)
    {
        var photo = Make<Photo>("Photo");
        photo.Portrait = portrait;
        photo.Ring = ring;
        photo.RingWidth = ringWidth;
        return photo;
    }

    public static Tap Button(Plate plate, string text, float size = 32) => Button(plate, ButtonText(text, size));

    public static Tap Button(Plate plate, MaterialIconKind icon, float share = 0.545f) =>
        Button(plate, icon.ToString(), Icon(icon).Share(share));

    /// <summary>A button whose text stands beside an icon or a picture.</summary>
    public static Tap Button(Plate plate, Caption text) => Button(plate, text.Text, text.Fill(16, 0, 16));

    public static Caption ButtonText(string text, float size) => Title(text, size, align: TextAlign.Center).Over(Caption.Edge);

    /// <summary>An icon that leads somewhere, and how much is new there.</summary>
    public static Tap IconButton(MaterialIconKind icon, int news = 0)
    {
        var badge = Make<Badge>("Badge").AtRight(-8, -8, 36, 36);
        badge.TakesHits = false;
        badge.Count = news;
        var button = Button(Plates.Quiet, icon);
        badge.Object.SetParent(button.Object);
        return button;
    }

    /// <summary>A row of a list. The best one shines.</summary>
    public static Skin ListRow(bool isBest, params ReadOnlySpan<Part> parts) => Plate(isBest ? Plates.BestRow : Plates.Row, parts);

    /// <summary>How much the player has of something, with a button to get more.</summary>
    public static Balance Balance(Face treasure, float size, long amount)
    {
        var balance = Make<Balance>("Balance");
        balance.Treasure = treasure;
        balance.TreasureSize = size;
        balance.Amount = amount;
        return balance;
    }

    public static Tabs Tabs(float size, float margin, params string[] texts)
    {
        var tabs = Make<Tabs>("Tabs");
        tabs.Texts = texts;
        tabs.Size = size;
        tabs.Margin = margin;
        return tabs;
    }

    static Tap Button(Plate plate, string name, Part content)
    {
        var button = Make<Tap>(name, Plate(plate.Top, content).Fill());
        button.Object.Add<Skin>().Face = plate.Foot;
        button.Object.Add<PressMotion>();
        return button;
    }
}
