/*
 * Shows the first picture at once and runs one routine that waits, fades the current picture out,
 * and shows the next until none is left, then raises Complete. Input and the back button both go
 * through Skip, which replaces that routine with one that fades without waiting first. The two
 * share pointer, the index of the picture on show, so a new routine picks up where the stopped one
 * was.
 */
using System.Collections;
using Quillory.Core;
using Quillory.Inputs;

namespace Bravonauts.App;

/// <summary>Shows pictures one after another. A tap, a key or the way back goes on to the next one.</summary>
public sealed class SplashScreen : Component, IHardwareButtonListener
{
    private const float SecondsToFade = 1.5f;

    /// <summary>The fade aims below nothing, so that the last of a picture does not linger.</summary>
    private const float FadeTarget = -0.2f;

    public CanvasGroup[] splashGroups = [];

    /// <summary>How long each stays, in seconds.</summary>
    public float durationInterval = 4;

    public bool HandlesInput = true;

    /// <summary>The last one has gone.</summary>
    public DesignerEvent Complete = new();

    private Routine? transition;
    private int pointer;
    private bool backPressed;

    public void BackButton()
    {
        // Only the first press skips, as the flag is not reset.
        if (!backPressed)
        {
            backPressed = true;
            Skip();
        }
    }

    protected override void OnStart()
    {
        if (splashGroups.Length == 0)
        {
            return;
        }

        ChangeListeners(service => service.PushListener(this));
        for (int i = 0; i < splashGroups.Length; i++)
        {
            Show(splashGroups[i], i == 0);
        }

        transition = StartRoutine(PlayFrom(durationInterval));
    }

    protected override void OnUpdate()
    {
        if (HandlesInput && (Stage.Get<Keyboard>().AnyWentDown || Stage.Get<Pointers>().Main.WentDown))
        {
            Skip();
        }
    }

    private static void Show(CanvasGroup group, bool isShown)
    {
        group.alpha = isShown ? 1 : 0;
        group.SceneObject.SetActive(isShown);
    }

    private void Skip()
    {
        if (pointer < splashGroups.Length)
        {
            // The old routine must end first, or two would fade the same picture and both advance
            // pointer.
            transition?.Stop();
            transition = StartRoutine(PlayFrom(0));
        }
    }

    private IEnumerator PlayFrom(float wait)
    {
        while (pointer < splashGroups.Length)
        {
            if (wait > 0)
            {
                yield return Wait.Seconds(wait);
            }

            CanvasGroup group = splashGroups[pointer];
            float alpha = group.alpha;
            // A picture caught in mid-fade needs less time: from alpha 1 it takes 1.5 s, from 0.5
            // only 0.75 s. From 1 the value reaches zero after 1.25 s, and Max holds it there for
            // the rest.
            float seconds = MathF.Abs(alpha) * SecondsToFade;
            for (float elapsed = 0; elapsed < seconds; elapsed += Time.Delta)
            {
                group.alpha = Math.Max(0, Scalars.Lerp(alpha, FadeTarget, elapsed / seconds));
                yield return null;
            }

            Show(group, false);
            pointer++;
            if (pointer < splashGroups.Length)
            {
                Show(splashGroups[pointer], true);
            }

            // A skip drops the wait for one picture only; those after it stay their full time.
            wait = durationInterval;
        }

        Complete.Raise();
        ChangeListeners(service => service.PopListener(this));
    }

    private static void ChangeListeners(Action<IHardwareButtonService> change)
    {
        try
        {
            if (ServiceContainer.GetService<IHardwareButtonService>() is { } service)
            {
                change(service);
            }
        }
        catch (InvalidOperationException exception)
        {
            Log.Warning(exception.Message);
        }
    }
}
