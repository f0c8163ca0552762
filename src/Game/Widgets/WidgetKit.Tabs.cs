namespace Tarvo.Game.Widgets;

/// <param name="Page">Shown while the tab is chosen. An <see cref="ITabPage"/> also hears of it.</param>
public readonly record struct TabEntry(Words Text, Icons? Icon, Part Page);

// Bars in which one entry is lit: tabs, which have pages, and choices, which have none.
partial class WidgetKit
{
    const float PillHeight = 66, RailHeight = 84;

    static readonly PillShape
        round = new(Plates.Tab, Plates.ChosenTab, PillHeight / 2, PillHeight, Margin: 32),
        square = new(Plates.Flat(Palette.Ink.WithAlpha(0.35f), 22), Plates.Flat(Palette.Gold, 22), 22, RailHeight, 22);

    sealed record PillShape(VectorSprite Ground, VectorSprite Light, float Corner, float Height, float Margin);

    public static TabEntry Tab(Words text, Part page = default) => new(text, null, page);

    public static TabEntry Tab(Words text, Icons icon, Part page = default) => new(text, icon, page);

    /// <summary>A row of pills. The pages go where <see cref="UITabManager.Pages"/> is placed.</summary>
    public static UITabManager Tabs(params TabEntry[] tabs) => TabBar(Row().Gaps(14), round, tabs);

    /// <summary>Tabs without pages, for a screen that fills one view anew.</summary>
    public static UITabManager Tabs(params Words[] texts) => Tabs(Array.ConvertAll(texts, text => Tab(text)));

    /// <summary>Tabs one below the other, 280 wide unless told otherwise.</summary>
    public static UITabManager TabRail(params TabEntry[] tabs) => TabBar(Column().Gaps(12).Sized(280), square, tabs);

    /// <summary>One of a few options, as pills in a row. None is chosen at first.</summary>
    public static UIToggleGroupControl Choices(params Words[] texts)
    {
        var row = Row().Gaps(10);
        var light = AddLight(row, round);
        foreach (var text in texts)
        {
            var pill = Pill(new(text, null, default), round, light, 26);
            pill.Object.Add(new SoundInteractable());
            pill.Object.SetParent(row.Object);
        }
        var group = row.AsToggleGroup();
        row.Object.Add(new ToggleGroupAnim(group, light));
        return group;
    }

    /// <summary>Makes all toggles in a row, column or grid one choice.</summary>
    public static UIToggleGroupControl AsToggleGroup(this Component layout) => layout.Object.Add<UIToggleGroupControl>();

    static UITabManager TabBar(LineLayout bar, PillShape shape, TabEntry[] entries)
    {
        bar.Object.Name = "Tabs";
        var light = AddLight(bar, shape);
        return new(bar.Object, Array.ConvertAll(entries, UITabArg (entry) =>
        {
            var pill = Pill(entry, shape, light, 28);
            pill.Object.SetParent(bar.Object);
            return pill.Object.Add(new UITabArgBackgroundMover { Page = entry.Page.Object, Background = light });
        }));
    }

    static SlidingMarker AddLight(LineLayout bar, PillShape shape)
    {
        var light = Panel(shape.Light);
        light.TakesHits = false;
        light.Object.Add<FadeIn>();
        light.Object.SetActive(false);
        bar.With(light);
        return light.Object.Add<SlidingMarker>();
    }

    static RowLayout Pill(TabEntry entry, PillShape shape, SlidingMarker light, float size)
    {
        var text = Title(entry.Text, size);
        var icon = entry.Icon is { } kind ? Icon(kind).Sized(1.3f * size, 1.3f * size) : null;
        var pill = Row(icon, text).Gaps(12, new Padding(shape.Margin, 0, shape.Margin, 0)).Sized(height: shape.Height);
        pill.Align = new(shape == round ? 0.5f : 0, 0.5f);
        pill.Object.Name = entry.Text.Name;
        pill.Object.Add(new PillGround(shape.Ground, light, shape.Corner));
        pill.Object.Add(new PillLook(pill.Object.Add<Toggle>(), light, icon == null ? [text] : [text, icon]));
        return pill;
    }
}
