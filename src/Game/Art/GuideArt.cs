/*
 * Draws one person in three poses, which differ in mouth, tilt of the head and arms. Pose sets the
 * order of the layers: back hair, upper arms, body, forearms, head. The hair, neck and head come
 * from Person and are placed by PutPerson, while the body and the arms are drawn here. An Arm is
 * described as if on the right, and EachArm mirrors it for the left.
 */
using Tarvo.Game.Art.Drawings;
using Tarvo.Game.Art.People;
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art;

/// <summary>The dealer who leads through the lessons, from the hips up, three wide and four high.</summary>
public static class GuideArt
{
    /// <summary>
    /// Four thirds of the width of 100.
    /// </summary>
    const float Height = 133.3f;

    /// <summary>Of the right arm.</summary>
    const float ShoulderX = 66.4f, ShoulderY = 70;

    /// <summary>
    /// Stands before the poses because static fields are set in the order of the text, and the
    /// poses draw from it.
    /// </summary>
    static readonly Person guide = new(Hair.Wavy, Cast.Chestnut, Cast.Light, Outfit.Waistcoat, Hues.Wine) { Iris = Color.Hex("#4A9650") };

    /// <summary>
    /// The numbers of an arm are elbow, wrist and direction of the fingers. In HandUp the wrist at
    /// 67 is above the elbow at 88, which raises the hand.
    /// </summary>
    public static readonly VectorSprite
        HandUp = Pose(Mouth.Grin, -4, Arm.OnHip, new(81, 88, 87, 67, 12)),
        HandsTogether = Pose(Mouth.Smile, 3, new(72, 97, 59, 108, -125), new(72, 97, 59, 109, -120)),
        Presenting = Pose(Mouth.Grin, 5, Arm.OnHip, new(71, 96, 83, 89, 66));

    /// <summary>Square, with its fingertip at 30 % of its width and 6 % of its height.</summary>
    public static readonly VectorSprite PointingHand = Sketch.Thing(Hands.Pointing);

    static VectorSprite Pose(Mouth mouth, float nod, Arm left, Arm right) => Sketch.Flat(pen =>
    {
        // The hair hangs behind all else. It takes the same nod as the head, or the two would come
        // apart.
        PutPerson(pen, guide.DrawBackHair, nod);
        EachArm(pen, left, right, arm => arm.DrawUpper(pen));
        DrawBody(pen);
        // After the body, so that the hands can meet in front of the waistcoat, while the upper
        // arms stay behind it.
        EachArm(pen, left, right, arm => arm.DrawLower(pen));
        // Only the mouth differs from guide, so hair, skin and clothes stay the same in all poses.
        PutPerson(pen, (guide with { Mouth = mouth }).DrawHead, nod);
    }, Height, margin: 12);

    /// <summary>Draws a part of the <see cref="Person"/> in its place over this body.</summary>
    static void PutPerson(Pen pen, Action<Pen> part, float nod = 0)
    {
        // The head turns about a point at the neck. The neck itself is drawn without a nod and
        // stays with the body.
        using (pen.Turned(nod, 50, 56)) pen.Put(part, 50, 39, 84);
    }

    static void EachArm(Pen pen, Arm left, Arm right, Action<Arm> draw)
    {
        // The mirror puts an elbow at 80 on 20. It ends before the right arm is drawn, which then
        // lies over the left where the hands meet.
        using (pen.Stretched(-1, 1)) draw(left);
        draw(right);
    }

    static void DrawBody(Pen pen)
    {
        pen.Fill("M35 108H65Q72 120 72 133.3H28Q28 120 35 108Z", Hues.Slate, Hues.Coal);
        pen.Fill("M31.6 66Q37 63 44 61H56Q63 63 68.4 66L62 90H38Z", Hues.Snow);
        PutPerson(pen, it => guide.DrawNeck(it, ""));
        // The shapes are given for one side only and Both adds the other. The waistcoat runs to
        // 50.2, a little past the middle, so that no gap shows between the halves.
        pen.Both(() =>
        {
            pen.Fill("M35 64.6L42 62Q43 78 50.2 88V110L42 117L33.4 111Q37 101 35 93Q31 84 34.6 76Z", guide.Cloth.Lighter(0.15f),
                guide.Cloth.Darker());
            pen.Line("M42 62.6Q43 78 50 88M38.6 103L44 104", Hues.Gold, 0.8f);
            pen.Fill("M44 58.6L50 63.6L45 68L42 62Z", Color.White, Hues.Silver);
            pen.Lit("M50 64.4L43.6 61.6V69.4L50 66.6Z", Hues.Coal);
        });
        // The knot covers the place where the halves of the bow tie meet.
        pen.Fill(Disc(50, 65.5f, 1.7f), Hues.Slate);
        pen.Lit(Disc(50, 92, 1.3f) + Disc(50, 99, 1.3f) + Disc(50, 106, 1.3f), Hues.Gold);
        // Outside Both, because it belongs on one side only.
        pen.Fill(SuitShapes.Path(Rules.Cards.Suits.SPADES, 60.6f, 82, 6), Hues.Gold);
    }

    /// <summary>An arm on the right of the picture.</summary>
    /// <param name="Fingers">Where they point, in degrees clockwise from the top.</param>
    sealed record Arm(float ElbowX, float ElbowY, float WristX, float WristY, float Fingers)
    {
        /// <summary>
        /// The wrist lies nearer the body than the elbow, and -135 points the fingers down and
        /// inward.
        /// </summary>
        public static readonly Arm OnHip = new(80, 91, 72, 105, -135);

        public void DrawUpper(Pen pen) => Sleeve(pen, Segment(ShoulderX, ShoulderY, ElbowX, ElbowY), 10.4f);

        public void DrawLower(Pen pen)
        {
            Sleeve(pen, Segment(ElbowX, ElbowY, WristX, WristY), 8.4f);
            // No edge shows where the sleeve bends.
            pen.Line(Segment(float.Lerp(ElbowX, ShoulderX, 0.2f), float.Lerp(ElbowY, ShoulderY, 0.2f), ElbowX, ElbowY), Hues.Snow, 9);
            // Puts the origin at the wrist. The hand is drawn with its fingers up, so a direction
            // of 0 points to the top.
            using var wrist = pen.At(WristX, WristY, degrees: Fingers);
            const string hand = "M-3 0L-3.6 -4L-7.6 -8.6Q-8 -11 -5.8 -10.2L-3.8 -8.2L-4.2 -15Q-3.2 -17 -2 -15.2"
                + "L-1.6 -17Q-0.4 -18.6 0.6 -16.8Q2 -17.6 2.8 -15.4Q4.6 -15.8 4.8 -13.4L4.4 -6Q4 -3 3 0Z";
            // Goes under the fill, which leaves 0.4 of it as an edge.
            pen.Line(hand, guide.Skin.Darker(0.2f), 0.8f);
            pen.Fill(hand, guide.Skin);
            pen.Line("M-1.9 -15L-1.6 -10.6M0.6 -16.4V-10.8M2.7 -15L2.6 -10.4", guide.Skin.Darker(0.2f), 0.4f);
            // The cuff comes after the hand to cover where it joins the sleeve.
            pen.Fill(Box(-4.8f, -2.6f, 9.6f, 5.4f, 1.4f), guide.Cloth);
            pen.Fill(Disc(2.4f, 0, 0.9f), Hues.Gold);
        }

        static void Sleeve(Pen pen, string line, float width)
        {
            // The wider line below leaves a grey edge of 0.7 on each side of the white.
            pen.Line(line, Hues.Silver, width);
            pen.Line(line, Hues.Snow, width - 1.4f);
        }
    }
}
