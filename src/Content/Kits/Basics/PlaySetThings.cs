using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Effects;
using Bravonauts.Content.Figures;
using Bravonauts.Handling;
using Bravonauts.Seats;
using Bravonauts.TapToys;

namespace Bravonauts.Content.Kits;

/// <summary>Heroes, seats, tables and things that answer, each in one line of a scene.</summary>
public static class PlaySetThings
{
    /// <summary>The casting service has to know it: it belongs to its starting cast.</summary>
    public static MonoActor AddHero(this Scene scene, Figure figure, float x, float z)
    {
        SceneObject hero = Character.Make(figure);
        hero.Transform.Position = new Vector3(x, 0, z);
        scene.Add(hero);
        return hero.Get<MonoActor>()!;
    }

    /// <summary>Lets characters sit or lie there. A tap sends somebody.</summary>
    public static ComposablePeggedActivity AddSeat(this SceneObject furniture, Trait posture, string spots = "Seat", string sound = "sfx_boing_small")
    {
        ComposablePeggedActivity seats = PlaySetHandling.AddSeats(furniture, posture, spots);
        CallOnTap(seats, furniture);
        furniture.Add<AnswersTouch>(it => it.soundGroup = sound);
        return seats;
    }

    /// <summary>A tap on the thing sends somebody to one of its free places.</summary>
    public static void CallOnTap(this ComposablePeggedActivity places, SceneObject thing)
    {
        thing.MakeTouchable();
        places.goToOnTap = true;
        places.tappedObjectPegMappings.Add(new TappedObjectPegMapping { tappedObject = thing.Get<TouchInputComponent>(), targetSnapPegs = places.snapPegs });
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
        thing.Add<AnswersTouch>(it => (it.soundGroup, it.effect, it.effectPlace, it.swing) = (sound, effect, effectPlace, new Vector3(0, 0, swing)));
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
}
