using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Handling;
using Bravonauts.Hands;
using Bravonauts.Seats;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>Figures, balls, seats, tables and things that answer, each in one line of a scene.</summary>
public static class PlaySetThings
{
    private static readonly Sprite Plain = new(Dots.Picture("Plain", 1, 1, static _ => Color.White));

    /// <summary>Somebody to play with from the start.</summary>
    public static MonoActor AddFigure(this Scene scene, Figure figure, float x, float z) => scene.AddToCast(CastFigure.Make(figure), x, z);

    /// <summary>Somebody whom one of the place's activities takes in by itself.</summary>
    public static MonoActor AddGuest(this Scene scene, Figure figure, float x, float z) => scene.Add(CastFigure.Make(figure), x, z);

    /// <summary>Something to carry about that lies there from the start.</summary>
    public static MonoActor AddThing(this Scene scene, SceneObject thing, float x, float z) => scene.AddToCast(thing, x, z);

    public static MonoActor AddBall(this Scene scene, Model ball, float x, float z)
    {
        SceneObject made = Thing.Make(ball, Traits.Bouncy);
        made.Get<HeardOnLanding>()!.soundGroup = "sfx_ball";
        return scene.AddToCast(made, x, z);
    }

    /// <summary>
    /// Somebody has this in the hand from the start: a tool, a flag, an ice cream. It is held by its edge, upright beside the face,
    /// so that one sees it. The child can take it away.
    /// </summary>
    public static void PutInHand(this MonoActor holder, SceneObject thing, BehaviourDescriptor? hand = null)
    {
        Scene scene = holder.SceneObject.Scene!;
        scene.Add(thing);
        InitialHoldActorPeggingOfferer hands = scene.FindAll<InitialHoldActorPeggingOfferer>(includeInactive: true).FirstOrDefault()
            ?? scene.Create("Held from the start").Add<InitialHoldActorPeggingOfferer>();
        hands.mappings.Add(new()
        {
            holderActor = holder,
            holdableActor = thing.Get<MonoActor>(),
            holdBehaviourDescriptor = hand ?? Can.HoldRight,
            anchor = "hold"
        });
    }

    /// <summary>Lets characters sit or lie there. A tap sends somebody; who is bored sits down by himself.</summary>
    public static ComposablePeggedActivity AddSeat(this SceneObject furniture, Trait posture, string spots = "Seat", string sound = "sfx_boing_small")
    {
        ComposablePeggedActivity seats = PlaySetHandling.AddSeats(furniture, posture, spots);
        CallOnTap(seats, furniture);
        furniture.Add<AnswersTouch>(it => it.soundGroup = sound);
        if (posture != Traits.Sleeping)
        {
            furniture.OfferToBored();
        }

        return seats;
    }

    /// <summary>A tap on the thing sends somebody to one of its free places.</summary>
    public static void CallOnTap(this ComposablePeggedActivity places, SceneObject thing)
    {
        thing.MakeTouchable();
        places.goToOnTap = true;
        places.tappedObjectPegMappings.Add(new TappedObjectPegMapping
        {
            tappedObject = thing.Get<TouchInputComponent>(),
            targetSnapPegs = places.snapPegs
        });
    }

    /// <summary>Lays a table with a dish on each "Place". What was eaten comes back, and the child can put down there what it likes.</summary>
    public static void Serve(this SceneObject table, params ReadOnlySpan<SceneObject> dishes)
    {
        List<MonoSnapPeg> places = PlaySetHandling.AddSeats(table, spots: "Place").snapPegs;
        for (int i = 0; i < dishes.Length; i++)
        {
            (MonoSnapPeg place, SceneObject dish) = (places[i], dishes[i]);
            place.peggedTrait = Traits.Served;
            place.SceneObject.Add<KAH_RecurringPropPoint>(point =>
            {
                (point.onStart, point.actor, point.snapPeg) = (true, dish.Get<MonoActor>(), place);
                point.instantiateEffect = Particles.Sparkle.Get<ParticleSystem>();
            });
        }
    }

    /// <summary>Lets scenery answer a finger with a sound and a spring.</summary>
    public static void AnswerTouch(this SceneObject thing, string sound, SceneObject? effect = null, Vector3 effectPlace = default, float swing = 0)
    {
        thing.MakeTouchable();
        thing.Add<AnswersTouch>(it =>
        {
            it.soundGroup = sound;
            it.effect = effect;
            it.effectPlace = effectPlace;
            it.swing = new Vector3(0, 0, swing);
        });
    }

    /// <summary>Keeps fingers from a place while there is a show. Those that can't wait strike sparks. Take it away when the show is over.</summary>
    public static SceneObject AddBlocker(this Scene scene)
    {
        SceneObject blocker = scene.Create("Blocker", new Vector3(0, 3, -6));
        TouchInputComponent touch = blocker.AddTouchBox(default, new Vector3(60, 40, 0.2f));
        blocker.Add<OnTouchEffectsTriggerer>(sparks =>
        {
            (sparks.touchComponents, sparks.colliders) = ([touch], [blocker.GetInChildren<Collider>()!]);
            (sparks.particles, sparks.soundGroups) = ([Particles.Sparkle.Get<ParticleSystem>()!], ["sfx_star"]);
        });
        return blocker;
    }

    /// <summary>Lies before everything that the camera sees, in windows of every shape. Fade it away when there is light.</summary>
    public static SpriteRenderer AddDarkness(this Scene scene, Color color)
    {
        SceneObject eye = scene.FindAll<Camera>(includeInactive: true)[0].SceneObject;
        return new SceneObject("Darkness", eye.Transform, new Vector3(0, 0, 1))
            .Add<SpriteRenderer>(it => (it.sprite, it.size, it.color) = (Plain, new Vector2(20), color));
    }

    /// <summary>Particles that stay with a thing and come when they are asked to.</summary>
    public static ParticleSystem AddParticles(this SceneObject at, string name, Vector3 place, Action<ParticleSystem> author)
    {
        SceneObject made = new(name, at.Transform, place);
        return made.Add<ParticleSystem>(particles =>
        {
            (particles.playsOnEnable, particles.loops) = (false, true);
            author(particles);
        });
    }

    private static MonoActor AddToCast(this Scene scene, SceneObject made, float x, float z)
    {
        MonoActor actor = scene.Add(made, x, z);
        MonoCastingService casting = scene.FindAll<MonoCastingService>(includeInactive: true).Single();
        casting.startingCast = [.. casting.startingCast, actor];
        return actor;
    }

    private static MonoActor Add(this Scene scene, SceneObject made, float x, float z)
    {
        made.Transform.Position = new Vector3(x, 0, z);
        scene.Add(made);
        return made.Get<MonoActor>()!;
    }
}
