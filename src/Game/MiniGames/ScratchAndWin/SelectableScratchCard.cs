using SkiaSharp;

namespace Tarvo.Game.MiniGames.ScratchAndWin;

/// <summary>A card of the fan. It rises under the pointer.</summary>
public sealed class SelectableScratchCard(Action picked) : View, IPointerHover
{
    const float Rise = 50;

    Face face = null!;

    public OpacityGroup Group { get; private set; } = null!;

    /// <summary>The card that hides most of this one. What it hides isn't drawn, which saves two thirds of the fan's pixels.</summary>
    public SelectableScratchCard? CoveredBy { set => face.Cover = value?.face.Rect; }

    public void Setup(Vector2 size, VectorSprite untouched) =>
        (Rect.Size, face.Picture, face.Rect.Position, Group.Interactable) = (size, untouched, default, true);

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
        face = New<Face>("Face").Fill();
        face.TakesHits = false;
        var button = New<Button>("Pick", New<HitArea>("Area").Fill(), face).Fill().OnClick(picked);
        button.Lightens = false;
        return [Group = Kit.Group(button).Fill()];
    }

    void Lift(float height)
    {
        Tween.KillAll(face.Rect);
        face.Rect.MoveYTo(height, 0.12);
    }

    sealed class Face : Graphic
    {
        /// <summary>Keeps clear of the cover's round corners.</summary>
        const float Inset = 14;

        public VectorSprite? Picture { get; set => Change(ref field, value); }
        public UIRect? Cover { get; set => Change(ref field, value); }

        protected override void Draw(Painter painter)
        {
            if (Picture == null) return;
            var save = painter.Save();
            if (Cover != null) LeaveOut(painter.Canvas, Cover);
            painter.Sprite(Picture, Rect.Size.ToArea());
            painter.RestoreTo(save);
        }

        void LeaveOut(SKCanvas canvas, UIRect cover)
        {
            var (own, corner) = (canvas.TotalMatrix, Seen(cover.Min));
            var (across, up) = (Seen(cover.Min + Vector2.UnitX) - corner, Seen(cover.Min + Vector2.UnitY) - corner);
            canvas.Concat(new SKMatrix(across.X, up.X, corner.X, across.Y, up.Y, corner.Y, 0, 0, 1));
            canvas.ClipRect(cover.Size.ToArea().Shrunk(Inset), SKClipOperation.Difference);
            canvas.SetMatrix(own);

            Vector2 Seen(Vector2 onCover)
            {
                var local = Rect.ToLocal(cover.ToWorld(onCover));
                return new(local.X - Rect.Min.X, Rect.Max.Y - local.Y);
            }
        }
    }
}
