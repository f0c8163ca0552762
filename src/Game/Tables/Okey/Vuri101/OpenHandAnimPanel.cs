/*
 * Shows a banner with a seat's photo, name, kind of opening and points. PlayAnimation fills and
 * shows it, and both the delayed call and an accepted press end in StopAnimation, which hides it
 * and raises Stopped.
 */
namespace Tarvo.Game.Tables.Okey.Vuri101;

/// <summary>Announces a seat's opening. It covers the table, so no press gets through while it is shown.</summary>
public sealed class OpenHandAnimPanel : View
{
    const double OpenDuration = 3, ShortestDuration = 1;

    Photo personPhoto = null!;
    Label userNameTxt = null!, openTypeTxt = null!, openingHandPointsTxt = null!;
    double playTime;

    /// <summary>Raised when the table can be reached again.</summary>
    public event Action? Stopped;

    public void PlayAnimation(OkeyPlayerActor player)
    {
        // Ends a banner that may still be showing. This raises Stopped even if none was, so
        // handlers must bear a call without a banner before it.
        StopAnimation();
        playTime = Engine.Time.Now;
        personPhoto.SetArgs(player.Photo.AssetUrl);
        userNameTxt.Text = player.PlayerName;
        openTypeTxt.Words = T(player.OkeySubModule.IsGoingPair ? "OKEY_101.OPEN_HAND_TYPE.PAIRED" : "OKEY_101.OPEN_HAND_TYPE.SET");
        openingHandPointsTxt.Text = $"{player.OkeySubModule.OpenedHandPoint101}";
        Object.SetActive(true);
        AudioManager.Play(SOUNDS.TRUMP_SELECTED);
        this.StartAfter(Wait.Seconds(OpenDuration), StopAnimation);
    }

    public void StopAnimation()
    {
        // Hidden before the event, so that a handler which checks ActiveSelf, as UpdatePanels
        // does, already finds the table free.
        Object.SetActive(false);
        Stopped?.Invoke();
    }

    protected override Part[] Build()
    {
        var banner = Row(
            personPhoto = Avatar().Sized(104, 104),
            Column(userNameTxt = Title("", 36).Cuttable(), openTypeTxt = Label("", 28, color: Palette.SecondText)).Gaps(4).Grow(),
            openingHandPointsTxt = Title("", 84, Palette.Gold).Over(DeepShadow));
        var cover = New<HitArea>("OpeningBanner", banner.Gaps(24, new Padding(28, 0, 40, 0)).On(Plates.BestRow)
            .AtCenter(0, 168, 1272, 128).Arrives(0)).Fill();
        cover.Object.Add<Button>().OnClick(OnStopAnimClicked).Repeating();
        return [cover];
    }

    void OnStopAnimClicked()
    {
        // A press 0.4 seconds after the start does nothing, one after 1.2 seconds closes the
        // banner early.
        if (Engine.Time.Now - playTime >= ShortestDuration) StopAnimation();
    }
}
