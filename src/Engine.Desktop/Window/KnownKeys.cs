/*
 * Maps an SDL key event to the game's Key, or to null for a key that isn't listed. Named keys and
 * letters go by key code, which follows the keyboard layout; digits go by scancode, the place on
 * the keyboard, and are asked only when the code gave nothing.
 */
using SDL;

namespace Engine.Desktop;

/// <summary>Which of the game's keys somebody has pressed.</summary>
internal static class KnownKeys
{
    /// <summary>
    /// On a French layout the 1 key has the code of "&amp;", so KeyOf gives null and its place
    /// gives Digit1. The key at place 3 gives Digit1 + 2, which needs Key's digits 1 to 9 to follow
    /// one another.
    /// </summary>
    public static Key? Find(in SDL_KeyboardEvent pressed) => KeyOf(pressed.key) ?? DigitOf(pressed.scancode);

    private static Key? KeyOf(SDL_Keycode code) => code switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Return,
        SDL_Keycode.SDLK_TAB => Key.Tab,
        SDL_Keycode.SDLK_SPACE => Key.Space,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_UP => Key.Up,
        SDL_Keycode.SDLK_DOWN => Key.Down,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        SDL_Keycode.SDLK_LSHIFT or SDL_Keycode.SDLK_RSHIFT => Key.Shift,
        SDL_Keycode.SDLK_LCTRL or SDL_Keycode.SDLK_RCTRL => Key.Control,
        SDL_Keycode.SDLK_A => Key.A,
        SDL_Keycode.SDLK_C => Key.C,
        SDL_Keycode.SDLK_I => Key.I,
        SDL_Keycode.SDLK_Q => Key.Q,
        SDL_Keycode.SDLK_R => Key.R,
        SDL_Keycode.SDLK_V => Key.V,
        SDL_Keycode.SDLK_X => Key.X,
        _ => null,
    };

    /// <summary>By their place, since some languages reach the digits only with the shift key.</summary>
    private static Key? DigitOf(SDL_Scancode place) => place switch
    {
        SDL_Scancode.SDL_SCANCODE_0 or SDL_Scancode.SDL_SCANCODE_KP_0 => Key.Digit0,
        >= SDL_Scancode.SDL_SCANCODE_1 and <= SDL_Scancode.SDL_SCANCODE_9 => Key.Digit1 + (place - SDL_Scancode.SDL_SCANCODE_1),
        >= SDL_Scancode.SDL_SCANCODE_KP_1 and <= SDL_Scancode.SDL_SCANCODE_KP_9 => Key.Digit1 + (place - SDL_Scancode.SDL_SCANCODE_KP_1),
        _ => null,
    };
}
