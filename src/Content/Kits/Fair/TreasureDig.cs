/*
 * Sets up a mound where taps swing a shovel and every second counted tap starts the scene event
 * "Treasure found". StrikesTreasure counts and starts the event; TreasuryExacavationSurprise holds
 * the same event and gets the finder, the chest and the points for what follows. While the event
 * is on, taps make only a sound, and its end switches the shovel's trigger on again. The animators
 * of shovel and chest are put together in code and move parts by the names given in the models.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Older;
using Bravonauts.SceneServices;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>
/// A mound with a cross on it, and a shovel that digs by itself when it is tapped. Now and then a chest pops out, and somebody is very
/// quick to fetch it.
/// </summary>
public static class TreasureDig
{
    private const int Spadefuls = 2;

    /// <param name="finder">Comes running from the right.</param>
    /// <param name="away">Where the finder rests and runs off to: out of the picture.</param>
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors, Figure finder, Vector3 away)
    {
        SceneObject dig = Mound(colors.Frame, colors.Trim).AddTo(scene, place);
        SceneObject shovel = dig.Find("Shovel")!;
        // The animator sits on "Shovel", and its clip moves the "Blade" below it.
        Animator digs = shovel.Add<Animator>(it => it.controller = Digging());
        dig.MakeTouchable();
        dig.Add<HeardWhenTouched>(it => it.soundGroup = "sfx_crunch");
        TriggerAnimationOnClick spade = dig.Add<TriggerAnimationOnClick>(it => (it.animator, it.trigger, it.interval) = (digs, "Dig", 1));
        // Both components below must get this same instance, for it is their only link.
        SceneEvent found = new() { Name = "Treasure found" };
        dig.Add<StrikesTreasure>(it =>
        {
            it.spade = spade;
            it.found = found;
            it.spadefuls = Spadefuls;
            it.hole = dig.Find("Hole")!.Transform;
        });
        // The points hang under the dig and need local places. That is why away, which is given in
        // the scene's measure, goes through ToLocal, while the other points are written as local
        // ones.
        dig.Add<TreasuryExacavationSurprise>(it =>
        {
            (it.pickUpActor, it.treasuryChestPrefab, it.requestEvent) =
                (scene.AddGuest(finder, away.X, away.Z), Chest(colors.Trim).Get<MonoActor>(), found);
            (it.startPoint, it.moveAwayTarget, it.spawnPoint) =
                (Point(place.ToLocal(away)), Point(place.ToLocal(away)), Point(new Vector3(1.5f, 0, -0.9f)));
            // An arc from the mound up to 2.1 and down to the ground. It ends in the very
            // transform of spawnPoint, which therefore has to be set before this line; the dust
            // below needs it, too.
            it.pathToFollow = [Point(new Vector3(0, 0.1f, 0)), Point(new Vector3(0.5f, 2.1f, -0.3f)),
                Point(new Vector3(1.2f, 1.5f, -0.7f)), it.spawnPoint];
            it.dustParticles = new SceneObject("Dust", it.spawnPoint).Add<ParticleSystem>(dust =>
            {
                Particles.MakePuffs(dust);
                // Changes what MakePuffs has set, so these lines have to follow it. The dust then
                // waits until it is played: one burst of 12.
                dust.playsOnEnable = false;
                dust.bursts = [new ParticleBurst(12)];
                dust.spread = (58, 80);
                dust.speed = (1.4f, 2.6f);
            });
            it.animationDelay = 0.4f;
        });
        return dig;

        Transform Point(Vector3 at) => new SceneObject("Point", dig.Transform, at).Transform;
    }

    private static AnimatorController Digging()
    {
        AnimatorController controller = new AnimatorController { Name = "Shovel" }.Triggers("Dig");
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState rest = layer.AddState("Rest");
        // Turn and move share their key times: the blade is lifted while it swings back to -50 and
        // is lowest, at -0.12, when it has turned to 30. Both end where they began, so going back
        // to "Rest" doesn't jerk.
        AnimatorState dig = layer.AddState("Dig", Clip.Named("Dig", 0.9f)
            .Bone("Blade").Turn(0).Turn(0.25f, z: -50, ease: Ease.OutBack).Turn(0.5f, z: 30).Turn(0.7f, z: -20).Turn(1)
            .Move(0).Move(0.25f, y: 0.45f).Move(0.5f, y: -0.12f).Move(0.7f, y: 0.2f).Move(1));
        // From any state and without blending, so a new trigger can also cut into a dig that is
        // still running.
        layer.AnyTo(dig).When("Dig").Over(0);
        dig.To(rest).AtEnd().Over(0.1f);
        return controller;
    }

    /// <summary>A chest to carry off. Its animator knows "Open" and "Close".</summary>
    public static SceneObject Chest(Color lid)
    {
        SceneObject chest = Thing.Make(new Model("Treasure chest", make =>
        {
            make.Block(new Vector3(0.9f, 0.45f, 0.6f), default, Bright.Toffee, round: 0.07f);
            make.Block(new Vector3(0.94f, 0.09f, 0.64f), new Vector3(0, 0.38f, 0), Bright.Sun, round: 0.03f);
            make.Ball(new Vector3(0.36f, 0.14f, 0.22f), new Vector3(0, 0.45f, 0), Bright.Sun);
            make.Ball(0.1f, new Vector3(0.16f, 0.55f, -0.1f), Bright.Pink);
            make.Ball(0.09f, new Vector3(-0.18f, 0.54f, -0.06f), Bright.Teal);
            // The part's origin is at the back edge of the chest and its shapes are shifted
            // forward by about the same 0.29. So a turn of the part opens the lid as on a hinge.
            make.Part("Lid", new Vector3(0, 0.46f, 0.29f), part =>
            {
                part.Can(0.3f, 0.92f, new Vector3(-0.46f, 0.02f, -0.29f), lid, new Vector3(0, 0, -90), round: 0.05f);
                part.Cutout(Outlines.Heart(0.14f), 0.08f, new Vector3(0, 0.04f, -0.6f), Bright.Sun, round: 0.03f);
            });
        }), Traits.Treasure);
        AnimatorController controller = new AnimatorController { Name = "Chest" }.Triggers("Open", "Close");
        AnimatorLayer layer = controller.AddLayer("Base");
        AnimatorState shut = layer.AddState("Shut");
        // A still pose: the movement of the lid comes from the blending, 0.25 to open and 0.2 to
        // shut.
        AnimatorState open = layer.AddState("Open", Clip.Still("Open", Pose.Rest.Turn("Lid", x: 100)));
        shut.To(open).When("Open").Over(0.25f);
        open.To(shut).When("Close").Over(0.2f);
        chest.Add<Animator>(it => it.controller = controller);
        return chest;
    }

    private static Model Mound(Color soil, Color cross) => new("Dig spot", make =>
    {
        make.Ball(new Vector3(1.15f, 0.42f, 0.8f), new Vector3(0, 0, 0), soil);
        make.Ball(new Vector3(0.5f, 0.26f, 0.42f), new Vector3(-0.95f, 0, -0.2f), soil);
        // Two bars turned by 32 degrees each way make the cross; the tilt of -34 lays them on the
        // slope of the mound.
        foreach (float turn in (ReadOnlySpan<float>)[-32, 32])
        {
            make.Block(new Vector3(0.95f, 0.06f, 0.16f), new Vector3(0.15f, 0.36f, -0.3f), cross, new Vector3(-34, turn, 0), round: 0.03f);
        }

        make.Spot("Hole", new Vector3(0.1f, 0.45f, -0.2f));
        // Two parts, one in the other: the outer one holds the place on the mound, and the clip
        // moves the inner one from zero.
        make.Part("Shovel", new Vector3(-0.85f, 0.2f, -0.3f), shovel => shovel.Part("Blade", default, blade =>
        {
            blade.Rod(new Vector3(0, 0.1f, 0), new Vector3(0.06f, 1.15f, 0), 0.045f, Bright.Honey);
            blade.Rod(new Vector3(-0.12f, 1.16f, 0), new Vector3(0.24f, 1.14f, 0), 0.05f, Bright.Cherry);
            blade.Cutout(Outlines.Heart(0.34f), 0.05f, new Vector3(0, 0.05f, 0), Bright.Silver, new Vector3(0, 0, 180), round: 0.02f);
        }));
        make.Obstacle(new Vector3(2.3f, 0.4f, 1.3f), default);
    });
}

/// <summary>After some spadefuls of earth the shovel strikes something.</summary>
public sealed class StrikesTreasure : Component
{
    [Required] public TriggerAnimationOnClick? spade;
    [Required] public SceneEvent? found;
    [Required] public Transform? hole;
    /// <summary>
    /// Must not be 0, as Dig divides by it.
    /// </summary>
    public int spadefuls = 1;

    [Inject]
    private readonly ISceneEventsController sceneEvents = null!;

    /// <summary>
    /// Only grows; what counts is the remainder, so nothing has to be set back after a find.
    /// </summary>
    private int dug;

    protected override void OnStart()
    {
        Get<ITouchInputComponent>()!.OnPointerClick.Subscribe(_ => Dig()).AddTo(this);
        sceneEvents.WhenEnded(found).Subscribe(_ => spade!.SetEnabled(true)).AddTo(this);
    }

    private void Dig()
    {
        // Asked before counting, so taps during the event neither count for the next find nor
        // start the event again.
        if (sceneEvents.IsOn(found))
        {
            Transform.PlaySound("sfx_boing_small");
            return;
        }

        Particles.DustPuff.Spawn(hole!.Position, Quaternion.Identity);
        Transform.PlaySound("sfx_boing");
        // With 2 spadefuls the first tap leaves a remainder of 1 and the second of 0, which starts
        // the event; after that the fourth does, then the sixth.
        if (++dug % spadefuls == 0)
        {
            // Switched off before the event starts. The other way round, an event that ended at
            // once would leave the spade off for good.
            spade!.SetEnabled(false);
            sceneEvents.StartEvent(found!);
        }
    }
}
