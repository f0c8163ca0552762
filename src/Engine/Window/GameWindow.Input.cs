using SDL;
using Tarvo.Engine.UI;
using static SDL.SDL_EventType;
using static SDL.SDL_SystemCursor;
using static SDL.SDL3;

namespace Tarvo.Engine.Window;

// What the system tells of the player and of the window, and the pointer and the input method that it shows.
unsafe partial class GameWindow
{
    PointerShape pointerShape;
    Area caret;
    int mutePresses;

    void Tell(in SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EVENT_QUIT or SDL_EVENT_WINDOW_CLOSE_REQUESTED: engine.Quit(); break;
            // Not every system tells that other windows cover this one. Wayland also sends this, and nothing else, when it is put away.
            case SDL_EVENT_WINDOW_OCCLUDED: isCovered = true; break;
            case SDL_EVENT_WINDOW_EXPOSED:
                isCovered = false;
                engine.Redraw();
                break;
            case SDL_EVENT_WINDOW_FOCUS_GAINED: engine.SetFocus(true); break;
            case SDL_EVENT_WINDOW_FOCUS_LOST:
                engine.Keyboard.ReleaseAll();
                engine.Pointer.Cancel();
                engine.SetFocus(false);
                shape.Save(engine.Storage); // Windows ends a program without a word when the player logs off
                break;
            case SDL_EVENT_WINDOW_RESIZED: NoteShape(); break;
            case SDL_EVENT_WINDOW_DISPLAY_CHANGED or SDL_EVENT_DISPLAY_CURRENT_MODE_CHANGED: FollowDisplay(); break;
            case SDL_EVENT_WINDOW_ENTER_FULLSCREEN: shape = shape with { IsFullScreen = true }; break;
            case SDL_EVENT_WINDOW_LEAVE_FULLSCREEN: shape = shape with { IsFullScreen = false }; break;
            case SDL_EVENT_WINDOW_MINIMIZED: engine.SetPaused(true); break;
            case SDL_EVENT_WINDOW_RESTORED or SDL_EVENT_WINDOW_MAXIMIZED: Return(); break;

            case SDL_EVENT_WINDOW_MOUSE_LEAVE: engine.Pointer.Leave(); break;
            // Fingers and pens come as a mouse too.
            case SDL_EVENT_MOUSE_MOTION: Point(e.motion.x, e.motion.y, isPress: false); break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.button == SDL_BUTTON_LEFT: Point(e.button.x, e.button.y, isPress: true); break;
            case SDL_EVENT_MOUSE_BUTTON_UP when e.button.button == SDL_BUTTON_LEFT:
                Point(e.button.x, e.button.y, isPress: false);
                engine.Pointer.Release();
                if (e.button.which == SDL_TOUCH_MOUSEID) engine.Pointer.Leave(); // a finger that is lifted points at nothing
                break;
            case SDL_EVENT_PEN_PROXIMITY_OUT: engine.Pointer.Leave(); break;
            case SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.button == SDL_BUTTON_X1: engine.Keyboard.Press(Key.Back); break;
            case SDL_EVENT_MOUSE_BUTTON_UP when e.button.button == SDL_BUTTON_X1: engine.Keyboard.Release(Key.Back); break;
            case SDL_EVENT_MOUSE_WHEEL: engine.Pointer.TurnWheel(e.wheel.x, e.wheel.y); break;

            case SDL_EVENT_KEY_DOWN: Press(e.key); break;
            case SDL_EVENT_KEY_UP: engine.Keyboard.Release(Keys.Of(e.key.key)); break;
            // What some input methods still decide as the window loses the keyboard is written already.
            case SDL_EVENT_TEXT_INPUT when engine.HasFocus: engine.Keyboard.Type(e.text.GetText() ?? ""); break;
            case SDL_EVENT_TEXT_EDITING: engine.Keyboard.Compose(e.edit.GetText() ?? ""); break;
        }
    }

    /// <summary>The window was put away, or hidden by the system, and can be seen again.</summary>
    void Return()
    {
        engine.SetPaused(false);
        NoteShape();
        engine.Redraw();
    }

    void Press(in SDL_KeyboardEvent key)
    {
        var isMute = mutePresses > 0;
        if (isMute) mutePresses--;
        if (AsksForFullScreen(key))
        {
            if (!key.repeat) ToggleFullScreen();
            return;
        }
        engine.Keyboard.Press(Keys.Of(key.key));
        if (isMute) engine.Keyboard.Type(Keys.TextOf(key));
    }

    void Point(float x, float y, bool isPress)
    {
        var density = SDL_GetWindowPixelDensity(window);
        if (isPress) engine.Pointer.Press(x * density, y * density);
        else engine.Pointer.MoveTo(x * density, y * density);
    }

    /// <summary>Where the window changes under a mouse that stands still, as with full screen, not every system tells its new place.</summary>
    void FindPointer()
    {
        if (SDL_GetMouseFocus() != window) return;
        float x, y;
        int left, top;
        SDL_GetGlobalMouseState(&x, &y);
        SDL_GetWindowPosition(window, &left, &top);
        Point(x - left, y - top, isPress: false);
    }

    /// <summary>Where the pointer leaves the window right after a press, not every system tells when the button goes up.</summary>
    void FindRelease()
    {
        if (!engine.Pointer.IsHeld || SDL_GetMouseFocus() != null) return;
        if ((SDL_GetGlobalMouseState(null, null) & SDL_MouseButtonFlags.SDL_BUTTON_LMASK) == 0) engine.Pointer.Release();
    }

    void ShapePointer()
    {
        if (engine.Pointer.Shape == pointerShape) return;
        pointerShape = engine.Pointer.Shape;
        var former = SDL_GetCursor();
        SDL_SetCursor(SDL_CreateSystemCursor(pointerShape switch
        {
            PointerShape.Hand => SDL_SYSTEM_CURSOR_POINTER,
            PointerShape.Caret => SDL_SYSTEM_CURSOR_TEXT,
            _ => SDL_SYSTEM_CURSOR_DEFAULT,
        }));
        SDL_DestroyCursor(former);
    }

    /// <summary>Input methods are on only while there is a text to type into, and show their choices beside it.</summary>
    void FollowTyping()
    {
        var wantsText = engine.Keyboard.Focus != null;
        if (wantsText != SDL_TextInputActive(window))
        {
            if (wantsText) SDL_StartTextInput(window);
            else SDL_StopTextInput(window);
            mutePresses = wantsText ? CountMutePresses() : 0;
        }
        if (!wantsText || caret == engine.Keyboard.CaretArea) return;
        caret = engine.Keyboard.CaretArea;
        var density = SDL_GetWindowPixelDensity(window);
        var upperLeft = engine.Screen.ToPixels(new(caret.Min.X, caret.Max.Y)) / density;
        var size = caret.Size * engine.Screen.PixelsPerUnit / density;
        var place = new SDL_Rect { x = (int)upperLeft.X, y = (int)upperLeft.Y, w = (int)size.X, h = (int)size.Y };
        SDL_SetTextInputArea(window, &place, 0);
    }

    /// <summary>
    /// Key presses that came without text: when a player clicks into a field and types at once, a slow frame has yet to ask for text.
    /// </summary>
    static int CountMutePresses() => SDL_HasEvent((uint)SDL_EVENT_TEXT_INPUT)
        ? 0
        : SDL_PeepEvents(null, 0, SDL_EventAction.SDL_PEEKEVENT, (uint)SDL_EVENT_KEY_DOWN, (uint)SDL_EVENT_KEY_DOWN);
}
