using SDL;

namespace Engine.Desktop;

/// <summary>Gives each finger on the screen the lowest free number, counted from 0.</summary>
internal sealed class FingerNumbers
{
    private readonly List<SDL_FingerID?> fingers = [];

    public int Of(SDL_FingerID finger)
    {
        int known = fingers.IndexOf(finger);
        if (known >= 0)
        {
            return known;
        }

        int free = fingers.IndexOf(null);
        if (free < 0)
        {
            fingers.Add(finger);
            return fingers.Count - 1;
        }

        fingers[free] = finger;
        return free;
    }

    public void Forget(SDL_FingerID finger)
    {
        int known = fingers.IndexOf(finger);
        if (known >= 0)
        {
            fingers[known] = null;
        }
    }
}
