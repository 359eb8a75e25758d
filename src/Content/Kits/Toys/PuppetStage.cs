/*
 * Builds a puppet theatre, runs its show and ties a crowd of watchers to it. AddTo sets up the
 * stage, the puppet and a PutsOnShow, then hands that component's three scene events to a
 * CivilianCrowdActivity: Show gathers the crowd, Joke and Bow set off its reactions. While the
 * stage runs, a touch reaches PutsOnShow.Play, which either begins a show or, if one is on, tells
 * a joke. A timer begun with the show leads to the bow and then to End, after which a touch can
 * begin the next one.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Gatherings;
using Bravonauts.Handling;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A puppet theatre. A touch begins the show, and people come to watch; each further touch is a joke, and they laugh.</summary>
public static class PuppetStage
{
    /// <summary>Beside the stage, so that the child sees the puppet and their faces.</summary>
    private static readonly Vector3[] Standing = [new(-1.9f, 0, -1), new(1.9f, 0, -1), new(-2.6f, 0, -0.3f), new(2.6f, 0, -0.3f)];

    public static CivilianCrowdActivity AddTo(Scene scene, Standing place, RideColors colors)
    {
        SceneObject stage = Look(colors).AddTo(scene, place);
        stage.AddTouchBox(new Vector3(0, 1.4f, 0), new Vector3(2, 2.8f, 0.8f));
        stage.Add<AnswersTouch>();
        // The puppet hangs from the spot that Look names "Puppet"; the two names must stay the
        // same, or there is nothing to hang it from.
        PutsOnShow show = stage.Add<PutsOnShow>(it => it.puppet = Toys.Puppet.Make(stage.Find("Puppet")!.Transform, default).Transform);
        SceneObject watchers = new("Watchers", stage.Transform);
        watchers.Add<TraitBasedActorFilter>(who =>
            (who.mustHaveAll, who.cannotHaveAny) = ([Traits.Civilian, Traits.Humanoid, Traits.Idle], [Traits.InAir]));
        return watchers.Add<CivilianCrowdActivity>(crowd =>
        {
            (crowd.sceneEventActiveTrigger, crowd.actorFilterObject, crowd.turnToPoint) = (show.Show, watchers, stage.Transform);

            // A child who taps on begins the next show at once, and would keep them here for ever.
            crowd.crowdEndDelay = 0;
            // Here Standing is the array above, though in the parameters of AddTo the same word is
            // a type. Each spot becomes a child of the stage, so the places move and turn with it.
            crowd.crowdPositions = [.. Standing.Select(spot => new CrowdPosition { pos = new SceneObject("Spot", stage.Transform, spot).Transform })];
            crowd.reactions.Add(new ReactionMapping { reactionSceneEventOneShot = show.Joke, reaction = Can.Laugh });
            crowd.reactions.Add(new ReactionMapping { reactionSceneEventOneShot = show.Bow, optionalSoundGroup = "sfx_Zbv_crowd_wild_cheers" });
        });
    }

    private static Model Look(RideColors colors) => new("Puppet stage", make =>
    {
        make.Block(new Vector3(1.9f, 1.05f, 0.7f), default, colors.Frame, round: 0.08f);
        make.Block(new Vector3(2.1f, 0.12f, 0.9f), new Vector3(0, 1.03f, 0), colors.Trim);
        make.Cutout(Outlines.Star(0.32f), 0.06f, new Vector3(0, 0.54f, -0.37f), colors.Trim, round: 0.025f);
        make.Block(new Vector3(1.7f, 1.8f, 0.08f), new Vector3(0, 1.1f, 0.34f), Calm.Dusk);
        make.Block(new Vector3(2.2f, 0.42f, 0.8f), new Vector3(0, 2.9f, 0), colors.Frame, round: 0.1f);
        foreach (int side in (ReadOnlySpan<int>)[-1, 1])
        {
            make.Can(0.08f, 1.9f, new Vector3(side * 0.92f, 1.1f, -0.2f), colors.Trim);
            for (int i = 0; i < 3; i++)
            {
                // Three cans on each side, at 0.8, 0.68 and 0.56 from the middle, which leaves the
                // centre open for the puppet.
                make.Can(0.075f, 1.8f, new Vector3(side * (0.8f - i * 0.12f), 1.13f, -0.1f), colors.Car(i), round: 0.05f);
            }
        }

        for (int i = 0; i < 5; i++)
        {
            // Five balls along the upper edge, from x = -0.86 to 0.86, with the third exactly in
            // the middle.
            make.Ball(new Vector3(0.23f, 0.2f, 0.06f), new Vector3((i - 2) * 0.43f, 2.9f, -0.4f), colors.Car(i));
        }

        make.Spot("Puppet", new Vector3(0, 1.05f, 0.05f));
        make.Obstacle(new Vector3(2, 1.2f, 0.9f), default);
    });
}

/// <summary>A puppet that comes out when it is touched, and bows after a while, however often it is touched: nobody has to watch for ever.</summary>
public sealed class PutsOnShow : Component
{
    /// <summary>Time for those who come from the other end of the picture, too.</summary>
    private const float Seconds = 18;
    private const float SecondsOfApplause = 2;
    private const float SecondsOfBeat = 1;

    [Required] public Transform? puppet;

    /// <summary>
    /// Holds the timer of the running show. It is tied to this component in OnStart, so a stage
    /// that goes away in mid-show gets no late bow or end.
    /// </summary>
    private readonly SerialDisposable rest = new();

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    /// <summary>
    /// True from the first touch until End, the applause included: a touch during those last two
    /// seconds is still a joke and not a new show.
    /// </summary>
    private bool isOn;

    public SceneEvent Show { get; private set; } = new() { Name = "Puppet show" };

    public SceneEvent Joke { get; private set; } = new() { Name = "Puppet's joke" };

    public SceneEvent Bow { get; private set; } = new() { Name = "Puppet's bow" };

    protected override void OnStart()
    {
        rest.AddTo(this);
        // The puppet is hidden by its scale and not switched off; Play lets it grow to 0.8 and End
        // shrinks it to nothing again.
        puppet!.LocalScale = Vector3.Zero;
        Get<ITouchInputComponent>()!.OnPointerDown.Subscribe(_ => Play()).AddTo(this);
        // The beat ticks from the start on, show or no show, so the first nod may come up to a
        // second after the touch. Each nod takes 0.9 seconds and is over before the next begins.
        Every.Seconds(SecondsOfBeat).Where(_ => isOn)
            .Subscribe(_ => puppet.PunchRotation(new Vector3(0, 0, 14), SecondsOfBeat * 0.9f, vibrato: 3)).AddTo(this);
    }

    private void Play()
    {
        if (isOn)
        {
            Particles.Stars.Spawn(puppet!.Position + Vector3.UnitY, Quaternion.Identity);
            sceneEvents.OneShot(Joke);
        }
        else
        {
            isOn = true;
            Transform.PlaySound("sfx_boing");
            puppet!.ScaleTo(0.8f, 0.7f).Ease(Ease.OutElastic);
            sceneEvents.StartEvent(Show);
            // The bow comes after 18 seconds and the end two seconds later, at 20. Only the touch
            // that begins a show gets here, so jokes never lengthen it.
            rest.Disposable = After.Seconds(Seconds).Do(_ => sceneEvents.OneShot(Bow)).Delay(SecondsOfApplause).Subscribe(_ => End());
        }
    }

    private void End()
    {
        isOn = false;
        puppet!.ScaleTo(0, 0.3f).Ease(Ease.InBack);
        sceneEvents.EndEvent(Show);
    }
}
