namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>A card of the fan. It rises under the pointer.</summary>
public sealed class SelectableScratchCard(Action picked) : View, IPointerHover
{
    const float Rise = 50;

    Image face = null!;
    ScratchHeading heading = null!;

    public OpacityGroup Group { get; private set; } = null!;

    public void Setup(ScratchSheet sheet, VectorSprite untouched)
    {
        (Rect.Size, face.Sprite, face.Rect.Position, Group.Interactable) = (sheet.Size, untouched, default, true);
        heading.Show(sheet.Look, ruleText: "");
    }

    public void Lock()
    {
        Group.Interactable = false;
        Lift(0);
    }

    public void OnPointerEnter() => Lift(Group.Interactable ? Rise : 0);

    public void OnPointerExit() => Lift(0);

    // The button stays where it is, or a card would rise from under the pointer and drop back.
    protected override Part[] Build()
    {
        face = New<Image>("Face", heading = new()).Fill();
        face.TakesHits = false;
        var button = New<Button>("Pick", New<HitArea>("Area").Fill(), face).Fill().OnClick(picked);
        return [Group = Kit.Group(button).Fill()];
    }

    void Lift(float height)
    {
        Tween.KillAll(face.Rect);
        face.Rect.MoveYTo(height, 0.12);
    }
}
