using Tarvo.Engine.UI;

namespace Tarvo.Engine.Window;

/// <summary>Says when a window's next frame is due, and how much time passes in the game from one to the next.</summary>
sealed class FrameClock(EngineTime time, Screen screen)
{
    /// <summary>A frame of up to this many seconds never counts as too long.</summary>
    const double ShortestUsual = 0.04;

    /// <summary>
    /// Whatever a frame takes, the game must keep up with the clock: no more seconds than these are left out at once, and in the long
    /// run no more than this share of the time.
    /// </summary>
    const double MostLeftOut = 1, ShareLeftOut = 0.1;

    double started, leftOut;

    /// <summary>
    /// How long a frame that draws takes on this computer. What is built or drawn for the first time can take longer. Motion goes on
    /// where it was then, instead of jumping ahead by all that time.
    /// </summary>
    double usual = ShortestUsual;

    /// <summary>How many frames the display shows in a second.</summary>
    public double DisplayRate { get; set; }

    /// <summary>Seconds until the next frame is due.</summary>
    public double Left => Shortest - (time.Real - started);

    double Shortest => Math.Max(0.9 / DisplayRate, screen.TargetFrameRate > 0 ? 0.98 / screen.TargetFrameRate : 0);

    /// <summary>Begins a frame.</summary>
    /// <param name="age">How many seconds ago it should have begun.</param>
    /// <param name="hasDrawn">Whether the last one has drawn something.</param>
    /// <returns>The seconds that pass in it.</returns>
    public double Begin(double age, bool hasDrawn)
    {
        var now = Math.Max(started, time.Real - age);
        var seconds = now - started;
        started = now;
        leftOut = Math.Max(0, leftOut - ShareLeftOut * seconds);
        if (!hasDrawn) return seconds;
        var tooLong = Math.Clamp(seconds - Math.Max(usual, 1.5 * Shortest), 0, MostLeftOut - leftOut);
        leftOut += tooLong;
        usual = Math.Max(ShortestUsual, double.Lerp(usual, seconds, 0.1));
        return seconds - tooLong;
    }

    /// <summary>Lets the time since the last frame pass unnoticed.</summary>
    public void Skip() => started = time.Real;
}
