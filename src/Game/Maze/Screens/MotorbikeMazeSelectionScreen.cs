/*
 * Shows the vehicles on offer and reports which one drives off. The controller fills each menu
 * option and then calls HandleTransitionIn, which lifts the buttons out of view and starts the
 * routine that drops them, lets them ask and sends one away. A touch on an option goes to Choose,
 * which leaves its mark in selectedButton, and the running routine looks at that field to cut the
 * asking short. OnPlayerSelection is raised at the very end, when the vehicle has left.
 */
using System.Collections;
using System.Numerics;

namespace quillory.prototyping.starbrave.maze;

/// <summary>A vehicle that can drive through mazes.</summary>
public sealed record ActiveMazeOption(Sprite AgentSprite);

public sealed class MotorbikeMazeMenuOption : Component, IPointerDownHandler
{
    [Required] public Image? menuOptionImage;
    [Required] public MotorbikeMazeSelectionScreen? selectionScreen;

    public ActiveMazeOption? ActiveCarOption { get; private set; }

    public void SetMenuCarOption(ActiveMazeOption selection) => (ActiveCarOption, menuOptionImage!.sprite) = (selection, selection.AgentSprite);

    public void OnPointerDown(PointerData data) => selectionScreen!.Choose(Get<UIRect>()!);
}

/// <summary>
/// Vehicles drop in from above, one after the other, and the first one drives off to the maze. Or each asks to be taken, and the one
/// that the child taps drives off; the first if it taps none.
/// </summary>
public sealed class MotorbikeMazeSelectionScreen : Component
{
    private const float dropDelay = 0.25f;
    private const float SecondsToAsk = 1.2f;
    private const float NearGround = 100;
    private const float Beyond = 128;

    public List<UIRect> buttons = [];

    /// <summary>A puff for each button, when it lands.</summary>
    public List<ParticleSystem> dust = [];
    /// <summary>
    /// When false, touched vehicles still beep and hop, but the asking is skipped and the first
    /// button drives off.
    /// </summary>
    public bool childPicks;

    private Vector2[] targetPositions = [];
    private UIRect? selectedButton;
    private bool isDrivingOff;

    public event Action<ActiveMazeOption>? OnPlayerSelection;

    /// <summary>The screen fills the picture.</summary>
    private Vector2 HalfScreen => Get<UIRect>()!.Size / 2;

    public void HandleTransitionIn()
    {
        StopAllRoutines();
        (selectedButton, isDrivingOff) = (null, false);
        for (int i = 0; i < buttons.Count; i++)
        {
            // Starts from the resting place and not from the current one, since the last round
            // left a button beyond the right edge. On a screen 1080 high, each begins 540 + 128 =
            // 668 above its place.
            buttons[i].AnchoredPosition = targetPositions[i] + new Vector2(0, HalfScreen.Y + Beyond);
            buttons[i].SceneObject.SetActive(true);
        }

        StartRoutine(ShowSelectionRoutine());
    }

    public void HandleTransitionAway() => StopAllRoutines();

    /// <summary>The child wants this one. It hops at least.</summary>
    public void Choose(UIRect button)
    {
        selectedButton = childPicks ? button : null;
        Transform.PlaySound(MazeSounds.Beep);
        Hop(button);
    }

    /// <summary>
    /// The layout's places are kept before anything moves; each later drop aims at them.
    /// </summary>
    protected override void OnWake() => targetPositions = [.. buttons.Select(static button => button.AnchoredPosition)];

    private IEnumerator ShowSelectionRoutine()
    {
        foreach (UIRect button in buttons)
        {
            Transform.PlaySound(MazeSounds.Transition);
            StartRoutine(DropButton(button));
            yield return Wait.Seconds(dropDelay);
        }

        // Together with the last dropDelay this makes 0.75 seconds, as long as one drop, so the
        // last vehicle is down before the asking begins.
        yield return Wait.Seconds(0.5f);
        // TakeWhile checks again before each button, so a tap ends the round there, while the
        // inner loop ends the current wait. Three vehicles without a tap take about 3.6 seconds.
        foreach (UIRect button in buttons.TakeWhile(_ => childPicks && selectedButton == null))
        {
            Transform.PlaySound(MazeSounds.EngineRev);
            Hop(button);
            for (float time = 0; time < SecondsToAsk && selectedButton == null; time += Time.Delta)
            {
                yield return null;
            }
        }

        if (!isDrivingOff)
        {
            isDrivingOff = true;
            // The choice is read once here, so a tap during the drive no longer changes who
            // leaves.
            yield return DriveOff(selectedButton ?? buttons[0]);
        }
    }

    /// <summary>
    /// Not an iterator itself: index and starting place are read at the call, before the first step
    /// moves the button.
    /// </summary>
    private IEnumerator DropButton(UIRect button)
    {
        int i = buttons.IndexOf(button);
        Vector2 start = button.AnchoredPosition;
        bool hasLanded = false;
        return quillory.Utils.DoActionForDuration(0.75f, time =>
        {
            button.AnchoredPosition = start + (targetPositions[i] - start) * Easing.Bounce.Out(time);
            // The bounce comes near the ground several times. The flag lets the first approach
            // within NearGround bring the bump, the dust and the hop, and no later one.
            if (!hasLanded && MathF.Abs(button.AnchoredPosition.Y - targetPositions[i].Y) < NearGround)
            {
                hasLanded = true;
                Transform.PlaySound(MazeSounds.Bump);
                dust[i].Play();
                Hop(button);
            }
        });
    }

    private static void Hop(UIRect button)
    {
        // Finishing a running hop first brings the button back to its proper scale, so quick taps
        // don't add up to a lasting distortion.
        button.Transform.CompleteTweens();
        button.Transform.PunchScale(new Vector3(0.12f, -0.16f, 0), 0.4f, vibrato: 5);
    }

    private IEnumerator DriveOff(UIRect button)
    {
        MotorbikeMazeMenuOption selected = button.SceneObject.Get<MotorbikeMazeMenuOption>()
            ?? throw new InvalidOperationException("No MotorbikeMazeMenuOption found in selection button");
        Vector2 start = button.AnchoredPosition;
        Vector2 end = start with { X = HalfScreen.X + Beyond };
        Transform.PlaySound(MazeSounds.EngineLoop);
        // A thousandth of a second per unit keeps the average speed equal for all places: 1500
        // units take 1.5 seconds.
        yield return quillory.Utils.DoActionForDuration((end - start).Length() * 0.001f,
            time => button.AnchoredPosition = start + (end - start) * Easing.Quadratic.In(time));
        MazeSounds.Fade(Transform, MazeSounds.EngineLoop);
        OnPlayerSelection?.Invoke(selected.ActiveCarOption!);
    }
}
