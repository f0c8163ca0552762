using System.Globalization;
using System.Numerics;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Gallery;

const string usage = """
    Draws a page of the gallery into a picture, without a window.

      dotnet run --project tools/Shot -- PAGE --out FILE [--size 1920x1080] [--after SECONDS] [--press NAME]...
      dotnet run --project tools/Shot -- --list

    Waiting and pressing happen in the order in which they stand there. What can be pressed has the name of its text or icon.
    """;

if (args is ["--list"])
{
    foreach (var name in Page.Names.Prepend("gallery")) Console.WriteLine(name);
    return 0;
}
if (args.Length < 3 || args.Length % 2 == 0) return Fail(usage);

using var engine = new GameEngine();
using var entered = engine.Enter();

var file = "";
Gallery? gallery = null;
var hits = new List<SceneObject>();
var steps = new List<Func<bool>>();
for (var i = 1; i < args.Length; i += 2)
{
    var value = args[i + 1];
    switch (args[i])
    {
        case "--out":
            file = value;
            break;
        case "--size" when value.Split('x') is [var width, var height] && int.TryParse(width, out var x) && int.TryParse(height, out var y):
            engine.Screen.Resize(x, y);
            break;
        case "--after" when double.TryParse(value, CultureInfo.InvariantCulture, out var seconds):
            steps.Add(() => Wait(seconds));
            break;
        case "--press":
            steps.Add(() => Press(value));
            break;
        default:
            return Fail(usage);
    }
}
if (file == "") return Fail(usage);
if (args[0] == "gallery") gallery = Gallery.Open();
else if (Page.Open(args[0]) == null) return Fail($"There is no page '{args[0]}', but: {string.Join(", ", Page.Names)}");

if (steps.Count == 0) steps.Add(() => Wait(1));
Wait(0.02);
gallery?.Miniatures.Wait();
if (!steps.All(step => step())) return 1;

using var surface = new Surface(engine.Screen.PixelWidth, engine.Screen.PixelHeight);
engine.Stage.Draw(surface.Begin(engine.Screen.PixelsPerUnit));
File.WriteAllBytes(file, surface.ToPng());
return 0;

bool Wait(double seconds)
{
    engine.Run(seconds);
    return true;
}

bool Press(string name)
{
    if (PlaceOf(engine.Root, name) is not { } place)
    {
        Fail($"Nothing that can be pressed here is called '{name}'");
        return false;
    }
    engine.Pointer.Press(place.X, place.Y);
    Wait(0.05);
    engine.Pointer.Release();
    return Wait(0.02);
}

// The middle of the topmost thing of that name which no other covers, in pixels.
Vector2? PlaceOf(SceneObject from, string name)
{
    if (!from.ActiveSelf) return null;
    for (var i = from.Children.Count - 1; i >= 0; i--)
        if (PlaceOf(from.Children[i], name) is { } found) return found;
    if (from.Name != name) return null;

    var middle = from.Rect.WorldCorners.Middle;
    engine.Stage.FindHits(middle, hits);
    return hits.Count > 0 && (hits[0].IsIn(from) || from.IsIn(hits[0])) ? engine.Screen.ToPixels(middle) : null;
}

static int Fail(string text)
{
    Console.Error.WriteLine(text);
    return 1;
}
