/*
 * Adds blinking and taps to the crossing bird. A tap either makes it hop or calls SpawnPoop, and
 * both start Block, which refuses further taps for a while. The falling copy carries a Dropping
 * component whose callback, SpawnSplat, swaps it for a mark with a Splat component. Each reveal
 * runs Reset first, so no crossing inherits routines, a block or a raised chance from the one
 * before.
 */
using System.Collections;
using System.Numerics;
using R3;

namespace Bravonauts.Menus;

/// <summary>Hops in the air when it is tapped, or loses something.</summary>
public class ScreenCrosserSeagull : ScreenCrosser, IPointerDownHandler
{
    private const string bounceAnimatorStateHash = "Bounce";
    private const string poopAnimatorStateHash = "WagTail";
    private const string blinkAnimatorStateHash = "EyeBlink";
    private const float poopDelay = 0.4f;

    [Required] public Animator? animator;

    /// <summary>The template of what falls, hidden in the scene.</summary>
    [Required] public SceneObject? poop;

    /// <summary>The template of what is left of it.</summary>
    [Required] public SceneObject? poopSplat;
    [Required] public Transform? seagullButt;
    public float floorHeight;
    public bool shouldPoop = true;
    public float chanceToPoop = 0.3f;

    private Routine? blinking;
    private Routine? pause;
    private bool isInteractionReady = true;
    /// <summary>
    /// The value chanceToPoop had at the start, to which it returns after a hit and on each reveal.
    /// </summary>
    private float baseLoopChance;

    public void OnPointerDown(PointerData data) => TapInteraction();

    public override void RevealCrosser()
    {
        // Comes before the new blinking starts, because it stops whatever routine the field still
        // holds.
        Reset();
        base.RevealCrosser();
        blinking = StartRoutine(Blink());
    }

    public virtual void TapInteraction()
    {
        if (!isInteractionReady)
        {
            return;
        }

        if (shouldPoop && Rng.Value < chanceToPoop)
        {
            chanceToPoop = baseLoopChance;
            SpawnPoop();
            animator!.SetTrigger(blinkAnimatorStateHash);
            animator.SetTrigger(poopAnimatorStateHash);
            pause = StartRoutine(Block(2));
            return;
        }

        // Each hop makes the other outcome likelier: 0.3, then 0.4, then 0.5.
        chanceToPoop += 0.1f;
        animator!.SetTrigger(bounceAnimatorStateHash);
        pause = StartRoutine(Block(1));
    }

    protected override void OnStart()
    {
        // Must be saved before Reset, which writes it back into chanceToPoop and would otherwise
        // set that to 0.
        baseLoopChance = chanceToPoop;
        Reset();
        base.OnStart();
    }

    /// <summary>What falls does so by itself: the bird may be gone by then.</summary>
    protected virtual void SpawnPoop()
    {
        SceneObject dropping = poop!.Spawn(seagullButt!.Position, Quaternion.Identity);
        dropping.Transform.LocalEulerAngles = new Vector3(0, -180, Rng.Range(0f, 360f));
        dropping.Transform.LocalScale = new Vector3(0.1f);
        dropping.Add<Dropping>(it => (it.floorHeight, it.landed) = (floorHeight, SpawnSplat));
        // Tied to the falling object and not to the bird, so hiding the bird doesn't cancel it.
        After.Seconds(poopDelay).Subscribe(_ => dropping.SetActive(true)).AddTo(dropping);
    }

    protected virtual void SpawnSplat(SceneObject dropping)
    {
        SceneObject splat = poopSplat!.Spawn(dropping.Transform.Position, Quaternion.Identity);
        splat.Transform.LocalEulerAngles = new Vector3(90, 0, Rng.Range(0f, 360f));
        // The place has been read by now, and destroying the object ends the calls from its
        // Dropping component.
        dropping.Destroy();
        splat.SetActive(true);
        splat.Add<Splat>();
    }

    private void Reset()
    {
        blinking?.Stop();
        pause?.Stop();
        poop!.SetActive(false);
        poopSplat!.SetActive(false);
        // A stopped Block never reaches its last line, so taps have to be allowed again here.
        isInteractionReady = true;
        chanceToPoop = baseLoopChance;
    }

    private IEnumerator Block(float seconds)
    {
        isInteractionReady = false;
        yield return Wait.Seconds(seconds);
        isInteractionReady = true;
    }

    private IEnumerator Blink()
    {
        // Has no end of its own; Reset stops it through the blinking field.
        while (true)
        {
            animator!.SetTrigger(blinkAnimatorStateHash);
            yield return Wait.Seconds(Rng.Range(1, 2.5f));
        }
    }
}
