/*
 * Opens a small scene with a camera, a floor, play services, one figure, an apple and a seat, and
 * returns the three that matter as a Meadow. Open builds the scene in a callback, lets it run
 * until it has settled, and then casts both actors for a single owner.
 */
using System.Numerics;
using Bravonauts;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Kits;
using Bravonauts.Content.Props;

namespace Rehearsals;

/// <summary>Ground on which one figure is alone with an apple. Nobody else wants anything of them, so they do only what they are told.</summary>
/// <param name="Mark">Where to go, or to sit.</param>
internal sealed record Meadow(MonoActor Doer, MonoActor Thing, SceneObject Mark)
{
    /// <summary>
    /// Run before the casting service is asked for anything.
    /// </summary>
    private const float SecondsToSettle = 0.6f;

    public static Meadow Open(Stage stage, Figure figure, int luck)
    {
        // Seeded before anything is made, so that chance in the making follows the luck given,
        // too.
        Rng.Source.Seed(luck);
        // Filled by the callback below, which must have run before the casting at the end.
        Meadow? meadow = null;
        stage.Scenes.Open(new SceneDefinition("Meadow", 2, scene =>
        {
            SceneObject eye = scene.Create("Camera", new Vector3(0, 3, -12));
            scene.Container.Bind(eye.Add<Camera>(camera => camera.fieldOfView = 40), "main");
            eye.Add<EventSystem>();
            // Centred half a unit down and one unit high, so its top lies at height 0, where mark
            // and apple are put.
            scene.Create("Floor").Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -0.5f, 0), new Vector3(20, 1, 12)));
            scene.Create("Ground").Add<NavSurface>();
            SceneObject services = PlaySetServices.AddTo(scene);
            OlderAbilities.AddTo(scene);
            SceneObject mark = scene.Create("Mark", new Vector3(2, 0, -1.5f));
            mark.Add<MonoSnapPeg>(static peg => peg.pegType = PegTypes.Seat);
            meadow = new Meadow(Add(CastFigure.Make(figure)), Add(Bravonauts.Content.Props.Thing.Make(Food.Apple, Traits.Food)), mark);
            // Keeps the figure from starting anything by itself.
            meadow.Doer.Get<Habits>()!.Enabled = false;
            meadow.Thing.Transform.Position = new Vector3(-1.5f, 0, 0);
            services.Get<MonoCastingService>()!.startingCast = [meadow.Doer, meadow.Thing];

            MonoActor Add(SceneObject made)
            {
                scene.Add(made);
                return made.Get<MonoActor>()!;
            }
        }));
        stage.Run(SecondsToSettle);
        ICastingService casting = stage.Scenes.Active.Container.Require<ICastingService>();
        SoleOwner owner = new();
        // Both actors go to the same owner, so neither is free for another activity.
        casting.TryCast(meadow!.Doer, owner, UrgencyLevel.High, allowPersistentBehaviours: true);
        casting.TryCast(meadow.Thing, owner, UrgencyLevel.High, allowPersistentBehaviours: true);
        return meadow;
    }

    private sealed class SoleOwner : IActivity
    {
        /// <summary>
        /// Gives the same answer whoever asks and however urgent it is.
        /// </summary>
        public CastingResponse RequestActor(IActor actor, IActivity scenlet, UrgencyLevel urgencyLevel, bool allowPersistentBehaviours) => new(false, actor);
    }
}
