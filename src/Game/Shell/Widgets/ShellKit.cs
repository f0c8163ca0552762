using Tarvo.Game.Account.Screens;
using Tarvo.Game.Settings;
using Tarvo.Game.Shell.Theme;

namespace Tarvo.Game.Shell.Widgets;

/// <summary>The widgets that know the account or the screens, as single calls for layouts.</summary>
public static class ShellKit
{
    /// <summary>A round photo in its ring, 96 wide. Without an address it shows a neutral portrait.</summary>
    public static Photo Avatar(string? address = null, int? dbId = null, Color? ring = null)
    {
        var photo = new Photo().Sized(96, 96);
        photo.Ring.Ring = ring ?? Color.White;
        photo.SetArgs(address, dbId);
        return photo;
    }

    /// <summary>The signed-in player, whoever that is when it is shown.</summary>
    public static Photo MyAvatar()
    {
        var photo = Avatar(ring: Palette.Gold);
        photo.SetMyPhoto();
        return photo;
    }

    /// <summary>A picture in whose place a seasonal theme may put its own.</summary>
    public static ThemeElement Themed(this Component item, ThemeElement.ObjectType type) => new(type, item.Fill());

    /// <summary>An empty place that only a seasonal theme fills. The pointer goes through it.</summary>
    public static OpacityGroup Decoration(ThemeElement.ObjectType type)
    {
        var place = Group(new ThemeElement(type, default).Fill());
        place.BlocksHits = false;
        return place;
    }

    /// <summary>A closed panel for <c>anchor.With(…)</c>, with its content in a column.</summary>
    public static BaseOfPopover Popover(Side side, float width, params Part[] content) =>
        new PlainPopover(side, width, content).Sized(0, 0);

    /// <summary>Shows the content. A player below the level that the server asks for sees a padlock and that level instead.</summary>
    public static LevelBarrierItem LevelGate(Part content, params FeatureName[] features)
    {
        var note = EmptyNote(Things.Lock, "").Fill().Hidden();
        return Group(content, note).Object.Add(
            new LevelBarrierItem(features) { LockedText = note.Line, LockedItems = [note], UnlockedItems = [content] });
    }

    /// <summary>Stands wherever a guest can go no further.</summary>
    public static Button LinkAccountButton() =>
        WideButton(Plates.Blue, Icons.LinkVariant, T("SETTINGS.LINK_ACCOUNT")).OnClick(AccountLinkingMenu.Open);

    /// <summary>A clock and the time that is left, in gold unless told otherwise.</summary>
    public static TimedEventItem Countdown(float size = 26, Color? color = null, LongTimes longTimes = default)
    {
        var text = Label("", size, color: color ?? Palette.Gold).Over(SharpShadow);
        return Pair(Icons.TimerOutline, text).Object.Add(new TimedEventItem(text) { LongTimes = longTimes });
    }

    /// <summary>Counts down in a label of the layout's own.</summary>
    public static TimedEventItem Countdown(Label text, LongTimes longTimes = default) =>
        text.Object.Add(new TimedEventItem(text) { LongTimes = longTimes });

    /// <summary>Shows a mark until its time is over, if there is any.</summary>
    /// <param name="remainingTime">Milliseconds.</param>
    public static void ShowFor(this Component mark, double remainingTime)
    {
        mark.Object.SetActive(remainingTime > 0);
        if (mark.Object.Get<TimedEventItem>() is not { } timer)
        {
            timer = mark.Object.Add(new TimedEventItem(null));
            timer.OnTimeOver += () => mark.Object.SetActive(false);
        }
        timer.StartCountDown(remainingTime);
    }
}
