namespace Tarvo.Game.MiniGames.Dice;

/// <summary>
/// A throw, worked out before it is shown. The ways are found forwards, off the rim and off each other.
/// The turns are then found backwards from the faces that must end on top, so that the dice truly roll onto them.
/// </summary>
public sealed class DiceThrow
{
    /// <summary>How far from the middle of the tray the middle of a die gets.</summary>
    public const float Reach = 196;

    /// <summary>Two dice that are this far apart don't touch, however they are turned about the upright.</summary>
    public const float Clearance = 1.42f * Die.Size;

    const int Steps = 120, TakeOffSteps = 14, Hops = 4;
    const float FirstStride = 24, RollingRadius = 0.62f * Die.Size;

    readonly DiePose[][] poses;

    /// <param name="shares">For how much of the throw each die moves, from 0 to 1.</param>
    public DiceThrow(DiePose[] starts, IReadOnlyList<int> values, float[] shares, Random random)
    {
        poses = [.. starts.Select(start => Enumerable.Repeat(start, Steps + 1).ToArray())];
        Vector2[] headings = [.. starts.Select(_ => Vector2.Transform(Vector2.UnitX, Matrix3x2.CreateRotation(Angle())))];
        for (var step = 1; step <= Steps; step++)
            for (var die = 0; die < poses.Length; die++)
                Advance(die, step, shares[die] * Steps, ref headings[die]);
        for (var die = 0; die < poses.Length; die++)
            TurnOnto(poses[die], values[die], Angle(), Math.Min(TakeOffSteps, shares[die] * Steps));

        float Angle() => random.NextSingle() * MathF.Tau;
    }

    /// <param name="moment">From 0 to 1.</param>
    public DiePose PoseOf(int die, float moment)
    {
        var step = Math.Min((int)(moment * Steps), Steps - 1);
        var (from, to, share) = (poses[die][step], poses[die][step + 1], moment * Steps - step);
        return new(
            Vector2.Lerp(from.Place, to.Place, share), Quaternion.Slerp(from.Turn, to.Turn, share), float.Lerp(from.Hop, to.Hop, share));
    }

    void Advance(int die, int step, float lastStep, ref Vector2 heading)
    {
        var left = step < lastStep ? 1 - step / lastStep : 0;
        var place = poses[die][step - 1].Place;
        var next = place + heading * FirstStride * MathF.Pow(left, 0.9f);
        // The first die has made this step already, the second not yet.
        var other = poses[1 - die][die == 0 ? step - 1 : step].Place;
        if (next.Length() > Reach) heading = Vector2.Reflect(heading, Vector2.Normalize(next));
        else if (Vector2.Distance(next, other) < Clearance) heading = Vector2.Reflect(heading, Vector2.Normalize(next - other));
        else place = next;
        poses[die][step] = new(place, default, left * left * MathF.Abs(MathF.Sin(Hops * MathF.PI * MathF.Pow(1 - left, 1.2f))));
    }

    /// <param name="takeOff">In these first steps it turns from how it lay into the roll.</param>
    static void TurnOnto(DiePose[] way, int value, float angle, float takeOff)
    {
        var (first, turn) = (way[0].Turn, DiePose.Lying(default, value, angle).Turn);
        for (var step = Steps; step > 0; step--)
        {
            way[step] = way[step] with { Turn = step < takeOff ? Quaternion.Slerp(first, turn, step / takeOff) : turn };
            var stride = way[step].Place - way[step - 1].Place;
            if (stride == Vector2.Zero) continue;
            turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(new(-stride.Y, stride.X, 0)), -stride.Length() / RollingRadius) * turn;
        }
    }
}
