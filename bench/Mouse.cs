using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Tarvo.Engine;
using Tarvo.Game.Shell;
using Tarvo.Game.Tables.Messages;
using Tarvo.Game.Tables.Pieces;
using Tarvo.Game.Tutorials;
using Tarvo.Harness;

namespace Tarvo.Bench;

/// <summary>
/// How long a newcomer takes from the start of the program to the first card played, with the system's own mouse events.
/// It needs xdotool and a virtual screen that the window fills; elsewhere it would take the mouse from whoever sits there.
/// </summary>
public sealed class Mouse : IMeasurement
{
    const string Click = "mousedown 1 sleep 0.02 mouseup 1", X11 = "libX11.so.6";

    /// <summary>Buttons to press, each as soon as it can be reached. If everybody passes, the first player has to name a trump.</summary>
    static readonly string[] way =
    [
        "LOGIN.GUEST", "RewardClaim/COLLECT", "LoyaltyBonus/COLLECT", "TUTORIAL.ONBOARDING.SKIP", "BIDDING/Play", "TABLE.PASS",
        "SuitSelection/SPADES", "OKAY_BTN",
    ];

    public void Run(Report report)
    {
        if (Trials.IsTrial) Trials.RunProgram(Script());
        else if (Environment.GetEnvironmentVariable("TARVO_VIRTUAL_SCREEN") != null)
        {
            using var trials = new Trials("mouse");
            report.Add("first-card", trials.Run(times: 1)["first-card"], "s");
        }
    }

    static IEnumerable<Func<bool>> Script()
    {
        int? thrown = null;
        var (isPlayed, clicks) = (false, 0);
        TableChannels.OnPlayCard.AddListener(move => isPlayed |= move.CardId == thrown);
        while (!isPlayed)
        {
            yield return Trials.After(0.6);
            // The table plays for who misses a turn.
            if (MenuManager.IsMenuShowing(Menus.SitBack)) Environment.FailFast("The mouse didn't reach the table");
            var engine = GameEngine.Current;
            if (engine.Root.AllInChildren<CardActor>().FirstOrDefault(card => card.CanPlay) is { } card
                && Finder.SpotOn(card.Object) is { } from)
            {
                thrown = card.Id;
                yield return Send($"{To(from)} mousedown 1 sleep 0.05 {To(from + new Vector2(0, 100))} sleep 0.05 "
                    + $"{To(engine.Screen.Size / 2)} sleep 0.05 mouseup 1");
            }
            else if (Places() is { Count: > 0 } places) yield return Send($"{To(places[clicks++ % places.Count])} {Click}");
        }
        Trials.Tell("first-card", Trials.Age);

        GameEngine.Current.Clipboard.Text = "1051";
        yield return Trials.After(0.5);
        AskForCopyAndVanish();
        yield return Trials.After(0.5);
    }

    /// <summary>Asks for what was copied, and is gone before the answer. The answer then fails, which must not end the game.</summary>
    static void AskForCopyAndVanish()
    {
        var screen = XOpenDisplay(null);
        var window = XCreateSimpleWindow(screen, XDefaultRootWindow(screen), 0, 0, 1, 1, 0, 0, 0);
        XConvertSelection(screen, Atom("CLIPBOARD"), Atom("UTF8_STRING"), Atom("ANSWER"), window, 0);
        XCloseDisplay(screen);

        nint Atom(string name) => XInternAtom(screen, name, 0);
    }

    static List<Vector2> Places() =>
        TutorialController.IsTutorialShowing && TutorialController.Instance.DialogController.Hand.Tip is { } tip
            ? [tip]
            : [.. way.Select(Finder.Reach).OfType<Vector2>()];

    static string To(Vector2 place)
    {
        var pixel = GameEngine.Current.Screen.ToPixels(place);
        return $"mousemove {pixel.X:0} {pixel.Y:0} sleep 0.05";
    }

    static Func<bool> Send(string commands)
    {
        var process = Process.Start("xdotool", commands);
        return () => process.HasExited;
    }

    [DllImport(X11)] static extern nint XOpenDisplay(string? name);
    [DllImport(X11)] static extern nint XDefaultRootWindow(nint screen);
    [DllImport(X11)]
    static extern nint XCreateSimpleWindow(nint screen, nint parent, int x, int y, uint width, uint height, uint border, nint line, nint fill);
    [DllImport(X11)] static extern nint XInternAtom(nint screen, string name, int onlyIfExists);
    [DllImport(X11)] static extern int XConvertSelection(nint screen, nint selection, nint format, nint answer, nint window, nint time);
    [DllImport(X11)] static extern int XCloseDisplay(nint screen);
}
