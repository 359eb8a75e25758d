using quillory.prototyping;

namespace Bravonauts.Places.Street;

/// <summary>
/// While no finger touches the screen, the hero finds something to do near the cat's tree: he greets who strolls by, has a look round,
/// and gets onto the seesaw, where he waits for a boulder. In the other corners there is work that he leaves to the child.
/// </summary>
internal sealed class HeroAtLeisure : Component
{
    /// <summary>The child may only be thinking.</summary>
    private const float SecondsAfterTouch = 10;
    private const float SecondsBetween = 7;
    private const float SecondsOfGreeting = 2;
    private const float Earshot = 6;
    private const float FewSteps = 2.2f;

    [Required] public Starbrave? hero;
    [Required] public CatRescueActivityController? corner;
    [Required] public Pedestrians? pedestrians;

    [Inject("main")]
    private readonly Camera mainCamera = null!;

    private float nextAt;
    private int pastime;

    /// <summary>Where the child left him. He never goes far from there, so that the picture stays.</summary>
    private Vector3? home;

    /// <summary>He sat down by himself, and may get up again.</summary>
    private bool isOnOwnSeat;

    private Starbrave Hero => hero!;

    private bool IsSitting => Hero.DragAndConnectAgent.AttachedPeg.Exists();

    private bool HasTime => Hero is { IsDragged: false, IsInAir: false } && Hero.CurrentActivity == corner && Hero.IsIdle()
        && !Hero.ItemHoldPeg.AttachedObject.Exists() && (!IsSitting || isOnOwnSeat);

    protected override void OnStart() => nextAt = Time.Now + SecondsAfterTouch;

    protected override void OnUpdate()
    {
        if (Stage.Get<Pointers>().IsAnyHeld)
        {
            (nextAt, home, isOnOwnSeat) = (Time.Now + SecondsAfterTouch, null, false);
        }
        else if (Time.Now >= nextAt && HasTime)
        {
            nextAt = Time.Now + SecondsBetween;
            home ??= Hero.Transform.Position;
            Begin(pastime++);
        }
    }

    private void Begin(int next)
    {
        if (IsSitting)
        {
            GetOffOrHop(next);
        }
        else if (next % 2 == 0)
        {
            isOnOwnSeat = true;
            corner!.NextHeroAction(Hero);
        }
        else if (pedestrians!.PedestriansList.FirstOrDefault(IsNear) is { } passerby)
        {
            Greet(passerby);
        }
        else
        {
            float side = next % 4 < 2 ? -FewSteps : FewSteps;
            Hero.GoToDestination(home!.Value + new Vector3(side, 0, 0), Hero.WaveAtCamera);
        }
    }

    private void GetOffOrHop(int next)
    {
        if (next % 3 == 0)
        {
            isOnOwnSeat = false;
            Hero.GoToDestination(home!.Value, Hero.WaveAtCamera);
        }
        else
        {
            corner!.NextHeroAction(Hero);
        }
    }

    private bool IsNear(Civilian somebody) => somebody.IsVisible && MathF.Abs(somebody.Transform.Position.X - Hero.Transform.Position.X) < Earshot;

    private void Greet(Civilian passerby) => Hero.TurnTo(passerby.Transform.Position, () =>
    {
        Hero.WaveAt(passerby.HeadTransform);
        passerby.LookingController.SetTemporaryObjectOfInterest(Hero.HeadTransform);
        passerby.Animator.SetTrigger("Wave");
        Hero.DoAfter(SecondsOfGreeting, () => Hero.TurnTo(mainCamera.Transform.Position), interruptAICoroutine: false);
    });
}
