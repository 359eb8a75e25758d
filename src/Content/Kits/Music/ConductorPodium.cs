/*
 * Builds the podium in two steps: Look describes its body and names the parts Ring, Baton and
 * Conductor, then AddTo puts it into the scene and finds those parts by name to hang behaviour on
 * them. AddPeg makes the Conductor spot the peg for whoever conducts, and that one peg serves both
 * the activity and the baton. The choir and the close-up come from the caller and are handed on to
 * the activity. The model has to be in the scene first, since the rest is attached to it.
 */
using System.Numerics;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Content.Animation;
using Bravonauts.Content.Modelling;
using Bravonauts.Handling;
using Bravonauts.Music;
using Bravonauts.SceneServices;
using Bulka;

namespace Bravonauts.Content.Kits;

/// <summary>Where the birds' conductor stands. The baton lies ready on the music stand.</summary>
internal static class ConductorPodium
{
    /// <summary>
    /// Level of the upper step: the base takes 0.2 and the upper can the remaining 0.3. The touch
    /// box, the conductor's spot and the obstacle use it too, so they move together; it has to stay
    /// above 0.2, or the upper can has no height left.
    /// </summary>
    private const float Height = 0.5f;
    private const float Nearby = 8;

    /// <summary>And a little the child, in degrees.</summary>
    private const float FacingBirds = 125;

    /// <param name="closeUp">What is seen as long as somebody conducts.</param>
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors, SceneObject choir, FittingCameraTarget closeUp)
    {
        SceneObject podium = Look(colors).AddTo(scene, place);
        TouchInputComponent touch = podium.AddTouchBox(new Vector3(0, Height, 0), new Vector3(1.5f, 1.4f, 1.3f));
        podium.Add<AnswersTouch>();
        MonoSnapPeg peg = AddPeg(podium);
        // Looked up once because the activity takes it twice, as a transform and as a renderer.
        // The name must match the part in Look, or this is null.
        SceneObject ring = podium.Find("Ring")!;
        podium.Add<BirdSongPodiumActivity>(it =>
        {
            (it.simonSaysControllerObj, it.cameraTargetObject) = (choir, closeUp.SceneObject);
            (it.podiumTouchInput, it.snapPeg, it.podiumPosition) = (touch, peg, peg.Transform);
            (it.podiumPulse, it.podiumPulseSprite) = (ring.Transform, ring.Get<Renderer>());
            // Lies 1.5 before the podium, outside the ring of stars at 1.12, and turns with the
            // podium as its child.
            it.leaveActivityPosition = new SceneObject("Before it", podium.Transform, new Vector3(-0.4f, 0, -1.5f)).Transform;
            it.podiumWobble.Call(podium.Transform, static body => body.Wobble());
            (it.ncWhistle, it.podiumWobblePrompt) = ("sfx_conductor_sign", "sfx_Zbv_bulka_prompt");
            it.somersaultBehaviourDescriptor = Can.Do(LineTricks.Backflip);
            it.commenceSequenceBehaviourDescriptor = Can.Do(MusicMaking.GiveSign);
            // Both conditions have to hold: an idle humanoid, and one within 8 units of the
            // podium.
            it.actorFilterObj = scene.Carrier<AndActorFilterAdapter>(who => who.actorFilters =
            [
                scene.FilterFor(Traits.Humanoid, Traits.Idle),
                scene.Carrier<ProximityToTargetActorFilter>(near => (near.target, near.distanceFromTarget) = (podium.Transform, Nearby)),
            ]);
        });
        podium.Add<QuietsBackground>(it => it.musicians = podium);
        // Bound to the peg and not to a certain actor, so the baton goes to whoever is pegged
        // there.
        podium.Find("Baton")!.Add<TakenByMusician>(it => (it.musician, it.anchor, it.turn) = (peg, "rightHand", Rotations.FromEuler(140, 0, 0)));
        return podium;
    }

    private static MonoSnapPeg AddPeg(SceneObject podium)
    {
        SceneObject top = podium.Find("Conductor")!;
        top.Transform.LocalEulerAngles = new Vector3(0, FacingBirds, 0);
        // Both magnets hang straight below the peg, 1.15 apart. With the peg at 0.5 they are at
        // -0.65 and -1.8, measured from the podium's foot.
        SceneObject body = new("Body", top.Transform, new Vector3(0, -1.15f, 0));
        SceneObject finger = new("Finger", top.Transform, new Vector3(0, -2.3f, 0));
        return top.Add<MonoSnapPeg>(peg =>
        {
            peg.peggedTrait = Traits.Conducting;
            peg.snapMagnets.AddRange([body.Transform, finger.Transform]);
        });
    }

    private static Model Look(RideColors colors) => new("Conductor's podium", make =>
    {
        make.Can(0.78f, 0.2f, default, colors.Frame, round: 0.06f);
        make.Can(0.62f, Height - 0.2f, new Vector3(0, 0.2f, 0), colors.Trim, round: 0.06f);
        make.Cutout(Outlines.Star(0.15f), 0.05f, new Vector3(0, 0.35f, -0.63f), colors.Frame, round: 0.02f);
        // Turned by the same angle as the conductor's peg, so the music stand and the conductor
        // stay aligned when FacingBirds changes.
        make.Within(new Vector3(1.02f, 0, -0.5f), new Vector3(0, FacingBirds, 0), () =>
        {
            make.Can(0.2f, 0.05f, default, Bright.Ink, round: 0.02f);
            make.Rod(default, new Vector3(0, 0.9f, 0), 0.03f, Bright.Ink);
            make.Within(new Vector3(0, 0.98f, 0), new Vector3(28, 0, 0), () =>
            {
                make.Block(new Vector3(0.64f, 0.42f, 0.05f), new Vector3(0, -0.2f, 0), colors.Car(0), round: 0.02f);
                make.Block(new Vector3(0.5f, 0.34f, 0.02f), new Vector3(0, -0.16f, -0.035f), Bright.White, round: 0.01f);
                make.Block(new Vector3(0.64f, 0.04f, 0.14f), new Vector3(0, -0.22f, -0.06f), colors.Car(0), round: 0.02f);
                make.Cutout(Outlines.Star(0.11f), 0.03f, new Vector3(0, 0, 0.035f), colors.Car(1), round: 0.01f);
            });
        });
        make.Part("Baton", new Vector3(0.8f, 0.86f, -0.55f), static baton =>
        {
            baton.Ball(new Vector3(0.045f, 0.07f, 0.045f), default, Bright.Toffee);
            baton.Rod(default, new Vector3(0, 0.5f, 0), 0.018f, Bright.White, endRadius: 0.01f);
        });
        make.Part("Ring", new Vector3(0, 0.03f, 0), ring =>
        {
            ring.CastsShadow = false;
            const int stars = 10;
            for (int i = 0; i < stars; i++)
            {
                // Ten stars are 36 degrees apart: star 0 lies at x 1.12 and star 5 opposite at x
                // -1.12, outside the base with its 0.78.
                float angle = i * MathF.Tau / stars;
                ring.Cutout(Outlines.Star(0.14f), 0.03f, new Vector3(MathF.Cos(angle) * 1.12f, 0, MathF.Sin(angle) * 1.12f), colors.Car(i),
                    new Vector3(90, 0, 0), round: 0.01f);
            }
        });
        make.Spot("Conductor", new Vector3(0, Height, 0));
        make.Obstacle(new Vector3(1.2f, Height, 1.2f), default);
    });
}
