namespace Tarvo.Game.Shell.Rating;

/// <summary>Three faces above the stars that they stand for. One of them tells how the rating is taken.</summary>
/// <param name="pressed">Told the number of stars that a pressed face stands for.</param>
sealed class RatingFaces(Action<int> pressed) : View
{
    const float Size = 96;

    static readonly VectorSprite[] moods =
        [.. new[] { "cry", "sad", "neutral", "smile", "love" }.Select(name => EmojiArt.Still[name])];

    static readonly (int First, int Last)[] spans = [(1, 2), (3, 3), (4, 5)];

    Image[] faces = [];

    /// <summary>The number of stars, or 0.</summary>
    public int Rating
    {
        get;
        set
        {
            field = value;
            Show();
        }
    }

    protected override Part[] Build()
    {
        faces = [.. spans.Select(_ => Panel(moods[0]).Fill())];
        return [Row([.. faces.Select(FaceButton)]).Gaps(StarRating.Gap).Centered()];
    }

    protected override void OnEnable() => Show();

    Part FaceButton(Image face, int index)
    {
        var button = New<Button>($"Face{index + 1}", face).AtCenter(0, 0, Size, Size).OnClick(() => pressed(StarsOf(index)));
        var stars = spans[index].Last - spans[index].First + 1;
        return Group(button.Animated(new SoundInteractable())).Sized(stars * (StarRating.StarSize + StarRating.Gap) - StarRating.Gap, Size);
    }

    int StarsOf(int face) => Math.Clamp(Rating, spans[face].First, spans[face].Last);

    void Show()
    {
        foreach (var (index, face) in faces.Index())
        {
            face.Sprite = moods[StarsOf(index) - 1];
            StarRating.Light(face, isLit: StarsOf(index) == Rating, delay: 0);
        }
    }
}
