/*
 * Builds the rating form and the thanks that take its place, and ties the faces, stars and send
 * button together. A pressed face only sets the star value; the stars then call ShowRating, which
 * updates the faces and the button, so both ways of choosing end in the same state.
 */
namespace Tarvo.Game.Shell.Rating;

partial class RateUsComponent
{
    public const int LongestMessage = 500;

    ColumnLayout form = null!, thanks = null!;
    RatingFaces faces = null!;
    StarRating stars = null!;
    TextInput message = null!;
    Button send = null!;

    protected override Part[] Build() => [Column(form = Form(), thanks = Thanks().Hidden())];

    void ShowForm(bool isShown)
    {
        form.Object.SetActive(isShown);
        thanks.Object.SetActive(!isShown);
    }

    void ShowRating(int rate)
    {
        faces.Rating = rate;
        send.Interactable = rate > 0;
        // Zero stars falls to the default arm along with 4 and 5, so the disabled button is green
        // as well.
        send.Object.Get<ButtonLook>()!.Plate = rate switch { 1 or 2 => Plates.Blue, 3 => Plates.Orange, _ => Plates.Green };
    }

    /// <summary>
    /// The face callback reads the stars field only when pressed, so the faces can be created
    /// before the stars.
    /// </summary>
    ColumnLayout Form() => Column(
        faces = new RatingFaces(rate => stars.Value = rate),
        stars = new StarRating(ShowRating),
        message = TextArea(T("RATE_US.MESSAGE"), LongestMessage).Sized(height: 180),
        send = Button(Plates.Green, T("RATE_US.SEND")).OnClick(OnRateBtnClicked)).Gaps(24);

    static ColumnLayout Thanks() => Column(
        Panel(Things.Heart).Sized(180, 180),
        Title(T("RATE_US_THANKS"), 36, align: TextAlign.Center).Wrapped(),
        Note(T("RATE_US.SURVEY_HINT"), 26, TextAlign.Center).Wrapped(),
        new Links.SurveyButton().Sized(420, 76)).Gaps(24).Centered().Arrives(0);
}
