/*
 * Holds the haircuts as immutable sets of path strings in one drawing space, with the middle of
 * the head at x = 50 and y growing downwards. Cuts are either written out by hand or built from
 * overlapping discs, boxes and ovals whose paths are joined into one string. IsWomans reaches
 * beyond hair, since Outfit.Draw picks the shoulders by it. Records compare by content, and the
 * brow colour depends on recognising Scarf that way, so no other cut may equal it in all five
 * values. The front of Scarf has a second outline wound the other way, which leaves the opening
 * for the face.
 */
using static Tarvo.Game.Art.Paths;

namespace Tarvo.Game.Art.People;

/// <summary>A haircut: what hangs behind the head, what lies over it, and the lines where light catches it.</summary>
sealed record Hair(string Back, string Front, string Strands, bool IsWomans = false, bool CoversEars = false)
{
    /// <summary>
    /// The outline climbs over the crown at y = 14 and comes back along the hairline, which sits at
    /// 33.2 in the middle (half of 31.4 plus half of 35). The sideburns are the 2 units between x =
    /// 29.6 and 31.6, mirrored at 68.4 to 70.4.
    /// </summary>
    public static readonly Hair Short = new("",
        "M29.6 47C23 27 33 14 50 14C67 14 77 27 70.4 47L68.4 46C68.4 39 67 35 64.6 31.4Q50 35 35.4 31.4C33 35 31.6 39 31.6 46Z",
        "M36 24Q43 18 52 18.4M42 27Q50 22 60 24");

    /// <summary>
    /// The hairline rises from (65.4, 33) to (38, 27.6), which puts the parting left of the middle.
    /// The two strings form one path, and the second starts with a command letter, so no space is
    /// needed at the join.
    /// </summary>
    public static readonly Hair Parted = new("",
        "M29.6 47C24 34 26 22 34 19C40 10 62 10 69 20C76 26 74 37 70.4 47L68.4 46C68.6 40 67.6 36 65.4 33"
            + "C56 35 45 33 38 27.6C34 32 31.8 38 31.6 46Z",
        "M39 22Q50 14 63 20M44 26Q55 23 66 27");

    /// <summary>
    /// The top passes through (56, 9) and (71, 8.4), about 5 units above the crown of Short, so the
    /// quiff stands up from the head.
    /// </summary>
    public static readonly Hair Quiff = new("",
        "M29.6 47C25.6 36 26 27 31 22C30 12 44 6.6 56 9Q64 10.6 71 8.4Q73 15 70 20C75.6 27 73.6 38 70.4 47L68.4 46C68.4 39 67 34 64 29.6"
            + "C56 32.6 44 27 36.4 30C33 34 31.6 39 31.6 46Z",
        "M36 23Q39 13 53 13.6M44 23Q52 17 65 16");

    /// <summary>
    /// Straight segments make the spikes, with tips such as (54, 7.6) between notches such as (58,
    /// 13.8), and a jagged fringe on the way back.
    /// </summary>
    public static readonly Hair Spiky = new("",
        "M29.6 47Q25 36 27 28L23.6 24.6L30 22.4L29 15L37 16.6L40 9L47 13.4L54 7.6L58 13.8L67 11L67 18.4L75 20L72.6 27Q75 36 70.4 47L68.4 46"
            + "Q68.4 38 65.6 32L61 35L58.6 30.6L52 35L50 30.4L42.6 34.4L41.6 30.4L35 32.6Q31.6 38 31.6 46Z",
        "M38 25L41 18M48 24L53 15M58 25L63 18");

    /// <summary>
    /// The first eight discs go round the head from left to right and the last four form the
    /// fringe. The oval fills the space between them, and the boxes are sideburns whose inner
    /// edges, 31.6 and 68.4, match those of Short.
    /// </summary>
    public static readonly Hair Curly = new("",
        Discs(6, (31, 33), (32, 25), (38, 19), (46, 16), (54, 16), (62, 19), (68, 25), (69, 33), (39, 27), (47, 26), (55, 26.6f), (62, 27))
            + Box(27.6f, 33, 4, 13, 2) + Box(68.4f, 33, 4, 13, 2) + Oval(50, 23, 16, 6),
        "M35 20q2 -4 6 -3M45 15q3 -3 6 0M57 17q4 -1 6 3M42 26q2 -3 5 -2M54 25q3 -2 5 1");

    /// <summary>
    /// A thin layer: the crown lies at 17 and the hairline at about 28, against 14 and 33 for
    /// Short.
    /// </summary>
    public static readonly Hair Buzz = new("",
        "M29.4 46C25 26 36 17 50 17C64 17 75 26 70.6 46L68.8 45C68.6 38 66 35 65 29.6Q50 26.6 35 29.6C34 35 31.4 38 31.2 45Z",
        "M39 23Q48 19 58 21.6");

    /// <summary>
    /// Two separate closed patches, one above each ear and mirrored about x = 50, leave the top of
    /// the head bare.
    /// </summary>
    public static readonly Hair Bald = new("",
        "M29.6 47C25 40 26 32 32.6 27.6C33.6 34 32 39 31.6 46ZM70.4 47L68.4 46C68 39 66.4 34 67.4 27.6C74 32 75 40 70.4 47Z", "");

    /// <summary>
    /// Long hair that leaves IsWomans false, so its wearer still gets the broad shoulders.
    /// </summary>
    public static readonly Hair Mane = new(
        "M26 40C22 8 78 8 74 40C74 50 78 56 77 62Q72 68 62 66H38Q28 68 23 62C22 56 26 50 26 40Z",
        "M28.6 48C21 24 36 12 50 15C64 12 79 24 71.4 48C67 42 67 31 58 28Q53 27 50 29.6Q47 27 42 28C33 31 33 42 28.6 48Z",
        "M46 20Q35 20 31 33M54 20Q65 20 69 33");

    /// <summary>
    /// The back reaches y = 88, well below the neck opening at 74. The front parts right of the
    /// middle, at (57.6, 27.6).
    /// </summary>
    public static readonly Hair Long = new(
        "M25 42C21 6 79 6 75 42C75 58 80 72 78 88H22C20 72 25 58 25 42Z",
        "M28.4 56C20 26 35 12.6 51 13.6C68 13 79 28 71.6 56C70 44 66 36 57.6 27.6C52 36 40 37 33 42Q30 47 28.4 56Z",
        "M53 19Q38 20 31 34M52 25Q45 31 38 33M61 20Q68 26 70 36", IsWomans: true, CoversEars: true);

    /// <summary>
    /// The sides of the back swing out and in on the way down, and the last two strands lie on
    /// those lower locks rather than on the front.
    /// </summary>
    public static readonly Hair Wavy = new(
        "M26 36C24 6 76 6 74 36C75 44 83 48 79 58C77 64 86 70 81 79Q77 87 66 86H34Q23 87 19 79C14 70 23 64 21 58C17 48 25 44 26 36Z",
        "M28.6 54C19 30 31 12 46 14C66 8 81 28 71.4 54C70 48 70 43 65 39.6C57 35 48 35 43 27C40 35 31 38 28.6 54Z",
        "M47 19Q62 16 69 31M49 26Q56 31 64 33M39 20Q31 25 29 35M24 62Q25 68 22 74M76 62Q75 68 78 74", IsWomans: true, CoversEars: true);

    /// <summary>
    /// The back ends near y = 70, about level with the chin. The small notch at (56.6, 32) breaks
    /// up the straight fringe.
    /// </summary>
    public static readonly Hair Bob = new(
        "M24 44C21 5 79 5 76 44C77 54 79 62 73 69Q66 72 58 69H42Q34 72 27 69C21 62 23 54 24 44Z",
        "M29 60C19 30 31 13.4 50 13.4C69 13.4 81 30 71 60Q70 46 66.6 36Q62 37 58 36.6L56.6 32L55 36.4Q43 37.4 33.4 36Q30 46 29 60Z",
        "M33 28Q37 19 47 18M54 18Q63 19 67 27", IsWomans: true, CoversEars: true);

    /// <summary>
    /// The disc spans y = 4.6 to 24.6 and the front starts at 16, so the upper 11.4 units show as
    /// the knot.
    /// </summary>
    public static readonly Hair Bun = new(Disc(50, 14.6f, 10),
        "M29.6 48C22 27 35 16 50 16C65 16 78 27 70.4 48C68 38 57 36 50 27C43 36 32 38 29.6 48Z",
        "M46 21Q36 23 32 34M54 21Q64 23 68 34M45 10Q50 7 55 10", IsWomans: true);

    /// <summary>
    /// The tail hangs on the right only, so this back must not be treated as symmetrical; the last
    /// strand lies on it.
    /// </summary>
    public static readonly Hair Ponytail = new("M60 18C72 8 85 18 83 34C82 46 88 56 81 70C79 64 70 60 71 46Z",
        "M29.6 48C22 26 35 14.6 50 14.6C66 14.6 77 27 70.4 48C69 40 67 34 62 29C54 36 36 33 29.6 48Z",
        "M57 20Q42 19 33 32M55 26Q48 30 41 31M76 22Q80 30 78 42", IsWomans: true);

    /// <summary>
    /// Neighbouring discs stand closer than their diameter, for example 12 apart at the top with a
    /// diameter of 20, so the ring has no gaps. The last two close it in towards the neck.
    /// </summary>
    public static readonly Hair Curls = new(
        Discs(10, (26, 58), (22, 45), (24, 31), (32, 20), (44, 15), (56, 15), (68, 20), (76, 31), (78, 45), (74, 58), (33, 65), (67, 65)),
        Discs(6, (31, 35), (35, 28), (42, 25), (50, 24), (58, 25), (65, 28), (69, 35)) + Oval(50, 21, 16, 6),
        "M27 25q2 -5 7 -5M42 12q4 -3 8 0M63 16q6 0 8 5M17 44q0 -5 4 -6M83 44q0 -5 -4 -6M39 25q2 -3 5 -2M54 23q3 -2 6 1", IsWomans: true);

    /// <summary>
    /// Four discs a side step down by 7 with a diameter of 10.8, so they overlap into a plait, and
    /// the short strands mark the crossings. The large oval is the hair behind the head.
    /// </summary>
    public static readonly Hair Braids = new(
        Discs(5.4f, (28, 56), (26.6f, 63), (25.6f, 70), (25, 77), (72, 56), (73.4f, 63), (74.4f, 70), (75, 77)) + Oval(50, 40, 24, 24),
        "M28.6 53C20 27 34 14 50 14C66 14 80 27 71.4 53C69 39 56 37 50 26C44 37 31 39 28.6 53Z",
        "M46 19Q34 22 30 36M54 19Q66 22 70 36M24 59l5 3M23 66l5 3M76 59l-5 3M77 66l-5 3", IsWomans: true, CoversEars: true);

    /// <summary>
    /// The fringe is swept across from (64.6, 31) to (40, 37), so it parts on the right.
    /// </summary>
    public static readonly Hair Pixie = new("M27 44C22 10 78 10 73 44Q74 56 66 62H34Q26 56 27 44Z",
        "M29.8 50C20 30 29 12 50 12.6C70 11 79 30 70.2 50C69 42 68 36 64.6 31C58 38 46 38 40 37L43 33Q36 38 32.4 39Z",
        "M60 18Q44 16 33 30M60 24Q54 30 47 31", IsWomans: true);

    /// <summary>A headscarf, in the colour given for the hair.</summary>
    public static readonly Hair Scarf = new("",
        "M50 12C68 12 77 26 76 46C76 58 72 66 68 72C74 76 76 80 75 84Q50 98 25 84C24 80 26 76 32 72C28 66 24 58 24 46C23 26 32 12 50 12Z"
            + "M50 28C40 30 31.4 36 31.4 47C32 60 40 69.6 50 69.6C60 69.6 68 60 68.6 47C68.6 36 60 30 50 28Z",
        "M29 37Q35 24 50 22Q65 24 71 37M33 76Q50 84 68 70M34 83Q54 90 70 78", IsWomans: true, CoversEars: true);

    /// <summary>
    /// Joins one Disc path per centre, all of the same radius, into a single string that can be
    /// filled in one call and extended with further paths by +.
    /// </summary>
    static string Discs(float radius, params (float X, float Y)[] places) => string.Concat(places.Select(at => Disc(at.X, at.Y, radius)));
}
