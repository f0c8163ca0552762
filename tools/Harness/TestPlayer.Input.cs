using Tarvo.Game.Foundation.Utils;

namespace Tarvo.Harness;

// What a person can do: look, point and type. Things are found by name, see Finder; places are in units from the lower left.
public sealed partial class TestPlayer
{
    /// <summary>Seconds that a player looks for something before giving up.</summary>
    const double Patience = 15;

    /// <summary>All texts that can be seen, also under a pop-up.</summary>
    public IEnumerable<string> Texts =>
        All<Label>().Where(label => label.IsVisible()).Select(label => label.Text).Where(text => text != "");

    /// <summary>The active components of a type, parents first.</summary>
    public IEnumerable<T> All<T>() where T : class => Engine.Root.AllInChildren<T>();

    public T The<T>() where T : class => All<T>().Single();

    /// <summary>Whether a text on screen contains these words, or those of this key.</summary>
    public bool Reads(string keyOrWords, params object[] arguments)
    {
        var words = WordsOf(keyOrWords, arguments);
        return Texts.Any(text => text.Contains(words, StringComparison.Ordinal));
    }

    /// <summary>A number as this player reads it.</summary>
    public string Amount(long number) => Ask(() => $"{StringUtils.ToDotNumber(number)}");

    /// <summary>Whether the pointer can reach something of this name now.</summary>
    public bool CanPress(string name) => Ask(() => Finder.Reach(name)) != null;

    /// <summary>Whether the switch of this name, or in the row of this name, is on.</summary>
    public bool IsOn(string name) => All<Toggle>().Single(toggle => toggle.Object.AndParents().Any(at => at.Name == name)).IsOn;

    public TestPlayer Waits(double seconds)
    {
        World.Wait(seconds);
        return this;
    }

    public TestPlayer WaitsFor(Menus menu, double most = 60)
    {
        World.Until(() => Sees(menu), most, $"The screen {menu}");
        return this;
    }

    public TestPlayer WaitsToRead(string keyOrWords, params object[] arguments)
    {
        World.Until(() => Reads(keyOrWords, arguments), what: $"The text '{WordsOf(keyOrWords, arguments)}'");
        return this;
    }

    /// <summary>Waits until something of this name can be reached and stands still, and scrolls to it if needed.</summary>
    public Vector2 PlaceOf(string name) => Look(() => Finder.Reach(name), name);

    /// <inheritdoc cref="PlaceOf(string)"/>
    public Vector2 PlaceOf(Component thing) => Look(() => Finder.Reach(thing.Object), thing.Object.Name);

    public TestPlayer Presses(string name) => PressesAt(PlaceOf(name));
    public TestPlayer Presses(Component thing) => PressesAt(PlaceOf(thing));
    public TestPlayer PressesAt(Vector2 place) => HoldsAt(place).Releases();
    public TestPlayer PointsAt(string name) => MovesTo(PlaceOf(name));
    public TestPlayer Drags(string name, string onto) => Drags(PlaceOf(name), PlaceOf(onto));
    public TestPlayer Drags(Vector2 from, Vector2 to) => HoldsAt(from).MovesTo(to).Releases();

    public TestPlayer HoldsAt(Vector2 place)
    {
        var pixel = Engine.Screen.ToPixels(place);
        Engine.Pointer.Press(pixel.X, pixel.Y);
        Act();
        return Waits(0.04);
    }

    /// <summary>Moves the pointer there over some frames, held or not.</summary>
    public TestPlayer MovesTo(Vector2 place)
    {
        const int steps = 4;
        var start = Engine.Pointer.Position;
        for (var i = 1f; i <= steps; i++)
        {
            var pixel = Engine.Screen.ToPixels(Vector2.Lerp(start, place, i / steps));
            Engine.Pointer.MoveTo(pixel.X, pixel.Y);
            World.Step(0.04);
        }
        return this;
    }

    /// <summary>Moves the mouse a little, and so shows to be there.</summary>
    public TestPlayer GivesSign()
    {
        var pixel = Engine.Screen.ToPixels(Engine.Pointer.Position + new Vector2(0, 2));
        Engine.Pointer.MoveTo(pixel.X, pixel.Y);
        return this;
    }

    public TestPlayer Releases()
    {
        Engine.Pointer.Release();
        Act();
        return Waits(0.04);
    }

    /// <summary>Turns the wheel over something: notches downward.</summary>
    public TestPlayer Scrolls(string name, float notches)
    {
        PointsAt(name).Engine.Pointer.TurnWheel(0, -notches);
        return Waits(0.5);
    }

    public TestPlayer Types(string text)
    {
        Engine.Keyboard.Type(text);
        Act();
        return Waits(0.04);
    }

    public TestPlayer Hits(Key key)
    {
        Engine.Keyboard.Press(key);
        Act();
        Waits(0.04).Engine.Keyboard.Release(key);
        return Waits(0.04);
    }

    public TestPlayer Resizes(int width, int height) => Do(() => Engine.Screen.Resize(width, height));

    /// <summary>Another window comes to the front, whatever is held.</summary>
    public TestPlayer LosesFocus()
    {
        Engine.Keyboard.ReleaseAll();
        Engine.Pointer.Cancel();
        return Do(() => Engine.SetFocus(false)).Waits(0.04);
    }

    /// <summary>As the window does with what has piled up during a long frame.</summary>
    void Act()
    {
        if (ShortestFrame > 0) CatchUp();
    }

    string WordsOf(string keyOrWords, object[] arguments) =>
        Ask(() => Localization.IsKeyExist(keyOrWords) ? Localization.GetText(keyOrWords, arguments) : keyOrWords);

    Vector2 Look(Func<Vector2?> reach, string name)
    {
        // What pulses or floats never stands quite still.
        const float stillness = 4;
        Vector2? before = null, now = null;
        var frame = 0;
        World.Until(() =>
        {
            if (frame == Engine.Time.Frame) return false;
            frame = Engine.Time.Frame;
            (before, now) = (now, Ask(reach));
            return (now - before)?.Length() < stillness && Engine.Pointer.IsMeant(now!.Value);
        }, Patience, $"Something called '{name}' under the pointer");
        return now!.Value;
    }
}
