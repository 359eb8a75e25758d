using SDL;

namespace Engine.Desktop;

/// <summary>Gives each finger on the screen the lowest free number, counted from 0, and notices when one has vanished.</summary>
internal sealed class FingerNumbers
{
    /// <summary>Some screens don't tell that a finger has left. One that rests trembles, and is heard.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(30);

    private readonly List<Finger?> fingers = [];

    public int Of(SDL_FingerID finger, TimeSpan now)
    {
        int number = Find(finger);
        number = number >= 0 ? number : fingers.IndexOf(null);
        if (number < 0)
        {
            number = fingers.Count;
            fingers.Add(null);
        }

        fingers[number] = new Finger(finger, now);
        return number;
    }

    public void Forget(SDL_FingerID finger)
    {
        int known = Find(finger);
        if (known >= 0)
        {
            fingers[known] = null;
        }
    }

    /// <summary>Forgets a finger that has been silent for too long.</summary>
    public bool TryForgetVanished(TimeSpan now, out int number)
    {
        for (number = 0; number < fingers.Count; number++)
        {
            if (fingers[number] is { } finger && now - finger.LastHeard > LongestSilence)
            {
                fingers[number] = null;
                return true;
            }
        }

        return false;
    }

    private int Find(SDL_FingerID finger)
    {
        for (int i = 0; i < fingers.Count; i++)
        {
            if (fingers[i]?.Id == finger)
            {
                return i;
            }
        }

        return -1;
    }

    private readonly record struct Finger(SDL_FingerID Id, TimeSpan LastHeard);
}
