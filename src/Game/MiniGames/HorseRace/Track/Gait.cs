namespace Tarvo.Game.MiniGames.HorseRace.Track;

/// <summary>
/// A gallop. A leg's pose is the angles of its three bones, from the top down: degrees ahead of hanging straight.
/// A stride runs from 0 to 1, and each leg's round begins when its hoof comes down.
/// </summary>
static class Gait
{
    public const float FarHind = 0, NearHind = 0.12f, FarFore = 0.32f, NearFore = 0.46f;

    static readonly Vector3[]
        fore =
        [
            new(32, 32, 40), new(-2, -2, 25), new(-40, -42, -45), new(-42, -80, -135),
            new(-5, -95, -160), new(45, -55, -120), new(72, 15, -30), new(62, 62, 62),
        ],
        hind =
        [
            new(38, 35, 45), new(8, 8, 25), new(-28, -35, -35), new(-48, -68, -115),
            new(-38, -55, -130), new(0, 15, -70), new(40, 70, 0), new(50, 62, 55),
        ];

    /// <summary>A foreleg that paws the ground, at its highest.</summary>
    public static readonly Vector3 Pawing = new(62, -25, -80);

    public static Vector3 Foreleg(float stride, float footfall) => Between(fore, stride - footfall);

    public static Vector3 HindLeg(float stride, float footfall) => Between(hind, stride - footfall);

    /// <summary>From 1 at a moment of the stride to -1 and back.</summary>
    public static float Swing(float stride, float peak) => MathF.Cos(MathF.Tau * (stride - peak));

    static Vector3 Between(Vector3[] poses, float round)
    {
        var place = (round - MathF.Floor(round)) * poses.Length;
        var (key, t) = ((int)place, place % 1);
        var (before, from, to, after) = (Pose(-1), Pose(0), Pose(1), Pose(2));
        return from + t / 2 * (to - before + t * (2 * before - 5 * from + 4 * to - after + t * (3 * (from - to) + after - before)));

        Vector3 Pose(int ahead) => poses[(key + ahead + poses.Length) % poses.Length];
    }
}
