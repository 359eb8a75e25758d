/*
 * Gives the debug window its buttons and settings for taking pictures of a running scene. Playback
 * goes through ChangePlayback, which remembers the time scale to return to. Cameras and canvases
 * are hidden by two separate records, so that either can be toggled without the other. Whatever
 * takes several frames (stepping, hiding the menu, capturing) goes through SafeStartCoroutine,
 * which lets one run at a time.
 */
using System.Collections;
using Quillory.DebugWindow;

namespace Bravonauts.DeveloperTools;

public enum PlaybackState
{
    Default,
    Frozen,
    SlowMode,
}

/// <summary>By which others find the tool without knowing it.</summary>
public interface IScreenshotUtility;

/// <summary>For clean pictures of a running scene: stops or slows the time, hides what is in the way, and saves what is left.</summary>
public sealed class ScreenshotUtility : Component, IScreenshotUtility
{
    private const string ClearCameraName = "UI Clear Camera";
    /// <summary>
    /// The touches must exceed this number, so three fingers don't end it yet and four do.
    /// </summary>
    private const int FingersThatEnd = 3;
    private const int SmoothEdges = 2;

    private readonly ScreenshotSaveUtility screenshotSaveUtility = new();
    private readonly HiddenComponents<Camera> cameras = new();
    private readonly HiddenComponents<Canvas> canvases = new();
    /// <summary>
    /// The speed to return to. It is read on waking, and again whenever playback is changed from
    /// the default state.
    /// </summary>
    private float defaultTimeScale;
    private PlaybackState playbackState;
    private Routine? activeCoroutine;
    private Camera? uiClearCamera;

    /// <summary>The tool's own: never in a picture.</summary>
    [Required] public Canvas debugCanvas = null!;

    /// <summary>Seen behind the app's canvases while the cameras are hidden.</summary>
    [ShowInDebugWindow]
    public Color UiBackgroundColor
    {
        get;
        set
        {
            field = value;
            // Without the camera the colour is only kept; ToggleGameVisibility uses it when it
            // makes one.
            if (uiClearCamera.Exists())
            {
                uiClearCamera.backgroundColor = value;
            }
        }
    } = Color.Gray;

    /// <summary>Smooth edges in pictures, also where the window goes without.</summary>
    [ShowInDebugWindow]
    public bool UseAntiAliasing { get; set; } = true;

    [ShowInDebugWindow]
    public int ScreenshotSizeMultiplier { get; set; } = 1;

    [ShowInDebugWindow]
    public int FrameStepCount { get; set; } = 1;

    [ShowInDebugWindow]
    public float SlowModeSpeed
    {
        get;
        set
        {
            field = value;
            // In the other states the new speed waits for the next EnableSlowPlayback, so that
            // moving the slider doesn't end a freeze.
            if (playbackState == PlaybackState.SlowMode)
            {
                Time.Scale = value;
            }
        }
    } = 0.1f;

    [ShowInDebugWindow]
    [UpdateEvery(0.2f)]
    public string PlaybackSpeed => playbackState.ToString();

    [ShowInDebugWindow]
    public void EnableFreeze() => ChangePlayback(PlaybackState.Frozen, 0);

    [ShowInDebugWindow]
    public void EnableSlowPlayback() => ChangePlayback(PlaybackState.SlowMode, SlowModeSpeed);

    [ShowInDebugWindow]
    public void EnableDefaultPlayback() => ChangePlayback(PlaybackState.Default, defaultTimeScale);

    /// <summary>Lets a few frames pass, and stops again.</summary>
    [ShowInDebugWindow]
    public void FreezeStep()
    {
        if (playbackState == PlaybackState.Frozen)
        {
            SafeStartCoroutine(Step());
        }
        else
        {
            EnableFreeze();
        }
    }

    [ShowInDebugWindow]
    public void ToggleGameVisibility()
    {
        if (cameras.AreHidden)
        {
            cameras.ShowAgain();
            uiClearCamera.OrNull()?.SceneObject.Destroy();
            return;
        }

        // Hide goes through the cameras before the clear camera is made; the other way round, that
        // one would be switched off as well.
        cameras.Hide(Stage.Scenes.Active.FindAll<Camera>());
        uiClearCamera = Stage.Scenes.Active.Create(ClearCameraName).Add<Camera>(camera =>
        {
            camera.clear = ClearMode.Color;
            camera.backgroundColor = UiBackgroundColor;
            // No layer is drawn, so the camera fills the screen with its colour and nothing else.
            camera.layerMask = 0;
        });
    }

    [ShowInDebugWindow]
    public void DesaturateUiBackgroundColour()
    {
        // The weights add up to 1, so a grey stays as it is, while pure green becomes a grey of
        // 0.587.
        float brightness = 0.299f * UiBackgroundColor.R + 0.587f * UiBackgroundColor.G + 0.114f * UiBackgroundColor.B;
        UiBackgroundColor = new Color(brightness, brightness, brightness);
    }

    [ShowInDebugWindow]
    public void ToggleAppUiVisibility()
    {
        if (canvases.AreHidden)
        {
            canvases.ShowAgain();
        }
        else
        {
            // Distinct matters: a canvas met a second time would already be off, be recorded as
            // off, and stay hidden after ShowAgain.
            canvases.Hide(Stage.Scenes.Active.FindAll<Canvas>().Concat(Stage.Scenes.Persistent.FindAll<Canvas>())
                .Distinct()
                .Where(canvas => canvas != debugCanvas && !canvas.Transform.IsBelow(debugCanvas.Transform)));
        }
    }

    /// <summary>Hides the tool itself until the space key is pressed, or four fingers touch.</summary>
    [ShowInDebugWindow]
    public void ToggleDebugMenuVisibility() => SafeStartCoroutine(HideDebugMenu());

    [ShowInDebugWindow]
    public void CaptureScreenshot() => SafeStartCoroutine(Capture());

    protected override void OnWake() => defaultTimeScale = Time.Scale;

    private void ChangePlayback(PlaybackState state, float timeScale)
    {
        // Saved only when leaving the default state. From frozen to slow the scale is 0, and
        // saving that would make the default a standstill. Starting at 1: freezing saves 1 and
        // sets 0, slow mode sets 0.1, and the default brings back 1.
        if (playbackState == PlaybackState.Default)
        {
            defaultTimeScale = Time.Scale;
        }

        // For the default state the argument is passed over, since the caller read it before the
        // field was refreshed above.
        Time.Scale = state == PlaybackState.Default ? defaultTimeScale : timeScale;
        playbackState = state;
    }

    /// <summary>
    /// A request that comes too early is dropped with a warning, not queued. Two routines at once
    /// could each switch the debug canvas or the time scale under the other.
    /// </summary>
    private void SafeStartCoroutine(IEnumerator steps)
    {
        if (activeCoroutine is { IsOver: false })
        {
            Log.Warning("A coroutine is already in progress");
            return;
        }

        activeCoroutine = StartRoutine(steps);
    }

    /// <summary>
    /// Runs at the remembered speed while the state stays Frozen. A FrameStepCount of 0 lets no
    /// frame pass.
    /// </summary>
    private IEnumerator Step()
    {
        Time.Scale = defaultTimeScale;
        for (int i = 0; i < FrameStepCount; i++)
        {
            yield return null;
        }

        Time.Scale = 0;
    }

    private IEnumerator HideDebugMenu()
    {
        debugCanvas.Enabled = false;
        // Until this is met the routine counts as active, so steps and captures are refused
        // meanwhile.
        yield return Wait.Until(() => Stage.Get<Pointers>().Touches.Count > FingersThatEnd || Stage.Get<Keyboard>().WentDown(Key.Space));
        debugCanvas.Enabled = true;
    }

    private IEnumerator Capture()
    {
        // Remembered, so that a canvas that was already hidden is not switched on by taking a
        // picture.
        bool wasShown = debugCanvas.Enabled;
        debugCanvas.Enabled = false;
        yield return null;
        yield return screenshotSaveUtility.CaptureScreenshot(ScreenshotSizeMultiplier, UseAntiAliasing ? SmoothEdges : 0);
        yield return null;
        debugCanvas.Enabled = wasShown;
    }
}
