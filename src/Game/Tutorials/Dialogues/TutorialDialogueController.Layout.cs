namespace Tarvo.Game.Tutorials.Dialogues;

partial class TutorialDialogueController
{
    const float ExitMargin = 24;

    static readonly VectorSprite spotlightPlate = new((painter, size) =>
    {
        painter.Shadow(size.ToArea(), new(0, 36, Palette.Gold.WithAlpha(0.55f)), 28);
        painter.Rect(size.ToArea(), Color.Hex("#24457C"), 28);
        painter.Outline(size.ToArea(), Palette.Gold, 4, 28);
    }, 60);

    readonly CutoutMask dim = new();
    readonly GlidingFrame frame = new() { TakesHits = false };
    readonly SeatMarks seatMarks = new();
    HitArea catcher = null!;
    Image background = null!, spotlight = null!;
    Speech speech = null!;
    Button exitButton = null!;

    public SpeechBubble Bubble => speech.Bubble;
    public PointingHand Hand { get; } = new();

    protected override Part[] Build()
    {
        Object.Add<FadeIn>();
        dim.Fill().Hidden().Object.Add<FadeIn>();
        (spotlight = Panel(spotlightPlate).AtCenter(0, 0, 0, 0).Hidden()).TakesHits = false;
        (background = Panel(Plates.Stroke).Fill()).Enabled = false;
        exitButton = Button(Plates.Quiet, Icons.Close, T("TUTORIAL.EXIT"), 24).Named("TutorialExit").AtCenter()
            .OnClick(() => CurrentTutorial!.ExitButtonOnClick());
        return
        [
            Sheet(-1, dim, spotlight),
            Sheet(1,
                catcher = New<HitArea>("TutorialCatcher").Fill(), background, frame.AtCenter(0, 0, 0, 0).Hidden(), seatMarks.Fill(),
                speech = new Speech(GoOn).Fill().Animated(new FadeIn()).Hidden(), exitButton),
            Sheet(3, Hand.Fill()),
        ];
    }

    /// <param name="order">Counts in sheets from the raised parts of the screen.</param>
    static Canvas Sheet(int order, params ReadOnlySpan<Part> parts)
    {
        var sheet = New<Canvas>("Sheet", parts).Fill();
        sheet.Order = (int)MenuLayer.Tutorial + order * SequenceHighlight.SheetDistance;
        return sheet;
    }
}
