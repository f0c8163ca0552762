using System.Numerics;
using SkiaSharp;
using Tarvo.Engine.Drawing;

namespace Tarvo.Engine.UI;

// What is seen of the text, and the caret and the selection on it.
partial class TextInput
{
    /// <summary>Brings label, marks and their place in line with the text and the caret.</summary>
    void Show()
    {
        if (!Object.IsAlive()) return;
        Label.Wraps = HasManyLines;
        Label.VerticalAlign = HasManyLines ? VerticalAlign.Top : VerticalAlign.Middle;
        Label.Text = composed.Length == 0 ? Text : Text.Insert(Caret, composed);
        Placeholder?.Object.SetActive(Label.Text.Length == 0);

        var room = Label.Object.Parent!.Rect;
        (room.AnchorMin, room.AnchorMax) = (Vector2.Zero, Vector2.One);
        room.SizeDelta = -new Vector2(Padding.Width, Padding.Height);
        room.Position = new Vector2(Padding.Left - Padding.Right, Padding.Bottom - Padding.Top) / 2;

        var place = Label.Rect;
        var size = room.Size;
        place.Size = HasManyLines
            ? new(size.X, Math.Max(size.Y, Label.PreferredHeight(size.X)))
            : new(Math.Max(size.X, Label.PreferredWidth + 2), size.Y);

        var corner = Label.Corner();
        var caret = Label.Layout.Caret(Caret + composed.Length).Moved(corner.X, corner.Y);
        place.Position = IsFocused ? PlaceFor(caret, size) : Vector2.Zero; // a text that nobody writes is read from its start
        wheel!.Enabled = place.Size.Y > size.Y;

        blinkStart = Engine.Time.Now;
        marks!.Show(caret, corner);
        if (!IsFocused) return;
        Engine.Keyboard.CaretArea = new(place.ToWorld(new(caret.Left, -caret.Bottom)), place.ToWorld(new(caret.Right + 2, -caret.Top)));
    }

    /// <summary>As little motion as is needed to see the caret, and no gap behind the text.</summary>
    Vector2 PlaceFor(SKRect caret, Vector2 room)
    {
        var place = Label.Rect;
        var hidden = Vector2.Max(new(-place.Position.X, place.Position.Y), new Vector2(caret.Left + 2, caret.Bottom) - room);
        hidden = Vector2.Min(hidden, new(caret.Left, caret.Top));
        hidden = Vector2.Clamp(hidden, Vector2.Zero, Vector2.Max(Vector2.Zero, place.Size - room));
        return new(-hidden.X, hidden.Y);
    }

    /// <summary>Turns through a text that is higher than its field. Where all is seen, the wheel is left to what lies around the field.</summary>
    sealed class Wheel(UIRect text) : Component, IWheel
    {
        const float Step = 70;

        public void OnWheel(PointerEvent e)
        {
            var hidden = text.Size.Y - text.Parent!.Height;
            text.Position = text.Position with { Y = Math.Clamp(text.Position.Y - Step * e.Wheel.Y, 0, hidden) };
        }
    }

    /// <summary>The caret, the selection and the line under what an input method shows.</summary>
    sealed class Marks(TextInput input) : Graphic
    {
        static readonly Color underSelection = new(0.36f, 0.73f, 1, 0.45f);

        readonly List<SKRect> selected = [], composed = [];
        SKRect caret;
        bool isLit;

        public void Blink(bool isLit)
        {
            if (this.isLit == isLit) return;
            this.isLit = isLit;
            Redraw();
        }

        public void Show(SKRect caret, Vector2 corner)
        {
            this.caret = caret;
            selected.Clear();
            composed.Clear();
            var (editing, layout) = (input.editing, input.Label.Layout);
            if (editing.HasSelection)
                selected.AddRange(layout.Areas(editing.Start, editing.End).Select(area => area.Moved(corner.X, corner.Y)));
            if (input.composed.Length > 0)
                composed.AddRange(
                    layout.Areas(editing.Caret, editing.Caret + input.composed.Length).Select(area => area.Moved(corner.X, corner.Y)));
            isLit = true;
            Redraw();
        }

        protected override void Draw(Painter painter)
        {
            if (!input.IsFocused) return;
            foreach (var area in selected) painter.Rect(area, underSelection);
            foreach (var area in composed) painter.Rect(new SKRect(area.Left, area.Bottom - 2, area.Right, area.Bottom), input.Label.Tint);
            if (!isLit || input.editing.HasSelection) return;
            painter.Rect(new SKRect(caret.Left - 1, caret.Top, caret.Left + 1, caret.Bottom), input.Label.Tint);
        }
    }
}
