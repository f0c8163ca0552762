/*
 * Turns the command line into a client setup and a list of steps, then plays one scene or many
 * with them and saves a picture of each. Read only records what is asked; nothing is played until
 * Draw opens a scene and runs the recorded steps in it. Listing scenes and writing icons are
 * handled first and leave at once. The exit code is 0 when all went well and 1 for wrong usage or
 * a failed scene.
 */
using System.Globalization;
using Tarvo.Engine.UI;
using Tarvo.Harness;
using Tarvo.Shot;

const string usage = """
    Plays the real game up to a scene and draws it into a picture, without a window.

      Shot SCENE --out FILE [OPTION]... [STEP]...
      Shot --all FOLDER [--only START-OF-NAME] [OPTION]...
      Shot --list
      Shot --icons FOLDER   (writes the icon of the published programs)

    Options: --language turkish   --size 1920x1080   --outlines   --extreme (the longest names, the largest amounts)
    Steps, in their order: --after SECONDS   --press NAME   --point NAME   --drag NAME,ONTO   --type TEXT   --key Escape

    --film SECONDS, before the steps that move something, shows them in small pictures, one each so many seconds.

    A name is that of an object, a text on screen or its key. Faults of the layout are printed; an error of the game ends with code 1.
    """;

if (args is ["--list"])
{
    foreach (var scene in Scene.All) Console.WriteLine(scene.Name);
    return 0;
}

if (args is ["--icons", var target])
{
    IconFiles.Write(target);
    return 0;
}

var words = new Queue<string>(args);
var client = new ClientSetup();
string? name = null, file = null, folder = null;
var only = "";
bool hasOutlines = false, isExtreme = false;
// Actions that take the player as an argument, so that with --all the same list can run again in
// the world of each scene.
List<Action<TestPlayer>> steps = [];
(double Seconds, int FirstStep)? filmed = null;
// Flags stand alone, and the first word without a dash is the scene. Anything else takes the next
// word as its value, whatever that looks like, so a second bare word ends up in Read as an unknown
// option.
while (words.TryDequeue(out var word))
{
    if (word == "--outlines") hasOutlines = true;
    else if (word == "--extreme") isExtreme = true;
    else if (!word.StartsWith('-') && name == null) name = word;
    else if (!words.TryDequeue(out var value) || !Read(word, value)) return Fail(usage);
}

if (folder != null)
{
    Directory.CreateDirectory(folder);
    var scenes = Scene.All.Where(scene => scene.Name.StartsWith(only, StringComparison.Ordinal));
    // Counts the failures instead of stopping at the first, so one bad scene doesn't keep the
    // others from being drawn. Scenes run in parallel, each in a world of its own, and only read
    // the shared options.
    return scenes.AsParallel().Count(scene => !Draw(scene, Path.Combine(folder, scene.Name + ".png"))) == 0 ? 0 : 1;
}
if (name == null || file == null) return Fail(usage);
if (Scene.All.FirstOrDefault(scene => scene.Name == name) is not { } wanted) return Fail($"There is no scene '{name}'; --list names them.");
return Draw(wanted, file) ? 0 : 1;

// False for an unknown option and also for a value that doesn't fit: the conditions then fail and
// the case falls to default. "--size 1920" has no second part and is refused that way.
bool Read(string option, string value)
{
    switch (option)
    {
        case "--out": file = value; break;
        case "--all": folder = value; break;
        case "--only": only = value; break;
        case "--language" when Directory.Exists(Path.Combine(AppContext.BaseDirectory, "assets/Localizations", value)):
            client = client with { Language = value };
            break;
        case "--size" when value.Split('x') is [var x, var y] && int.TryParse(x, out var width) && int.TryParse(y, out var height):
            client = client with { Width = width, Height = height };
            break;
        case "--after" when double.TryParse(value, CultureInfo.InvariantCulture, out var seconds):
            steps.Add(it => it.Waits(seconds));
            break;
        // The count is the index of the step to come: after two steps it is 2, and filming begins
        // just before the third. A later --film replaces an earlier one.
        case "--film" when double.TryParse(value, CultureInfo.InvariantCulture, out var seconds): filmed = (seconds, steps.Count); break;
        case "--press": steps.Add(it => it.Presses(value)); break;
        case "--point": steps.Add(it => it.PointsAt(value)); break;
        case "--drag" when value.Split(',') is [var thing, var onto]: steps.Add(it => it.Drags(thing, onto)); break;
        case "--type": steps.Add(it => it.Types(value)); break;
        case "--key" when Enum.TryParse<Key>(value, ignoreCase: true, out var key): steps.Add(it => it.Hits(key)); break;
        default: return false;
    }
    return true;
}

// Layout faults are printed but don't make the scene fail; an exception or an error logged by a
// client does.
bool Draw(Scene scene, string path)
{
    try
    {
        using var world = scene.Open(client, isExtreme);
        Film? film = null;
        foreach (var (index, step) in steps.Index())
        {
            // Without --film the right side is null, which equals no index, so no film is made.
            if (index == filmed?.FirstStep) film = new(world.Player, filmed.Value.Seconds);
            step(world.Player);
        }
        using var picture = film?.Develop() ?? Camera.Shoot(world.Player, hasOutlines);
        // Saved before the errors are counted, so a scene that fails by logged errors still leaves
        // its picture.
        File.WriteAllBytes(path, picture.ToPng());
        foreach (var fault in Inspection.Faults(world.Player)) Console.Error.WriteLine($"{scene.Name}: {fault}");
        return world.Players.All(player => player.Errors.Count == 0);
    }
    catch (Exception e)
    {
        Console.Error.WriteLine($"{scene.Name}: {e}");
        return false;
    }
}

static int Fail(string text)
{
    Console.Error.WriteLine(text);
    return 1;
}
