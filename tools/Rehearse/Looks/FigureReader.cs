/*
 * Spawns each figure anew for each parameter of its animator controller, sets that parameter and
 * records what follows. Read builds a plain scene, lets Tell give the order, runs the stage and
 * lets NoteBody write down pose and face. Sounds arrive on the side: a subscription that lasts as
 * long as Read fills one set, which is emptied before each order and written out after the last
 * look.
 */
using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;
using Bravonauts.Content.Figures.Faces;
using Bravonauts.Content.Kits;
using R3;

namespace Rehearsals;

/// <summary>Notes how figures hold themselves, which face they make and what is heard of them, for all that they can be told to do.</summary>
internal static class FigureReader
{
    /// <summary>Seconds after an order at which a look is taken: in the midst of a short move, and of a long one.</summary>
    private static readonly float[] Moments = [0.35f, 0.65f];

    private const int Dice = 7;

    /// <summary>One with each kind of body.</summary>
    private static readonly Figure[] Figures = [Heroes.Kippo, Animals.Cat, Birds.Seagull, Swimmers.BabyWhale];

    public static Looks Read(Stage stage)
    {
        Looks looks = new();
        GameSounds.Register(stage);
        stage.Scenes.Open(new SceneDefinition("Meadow", 2, static scene =>
        {
            scene.Container.Bind(scene.Create("Camera", new Vector3(0, 2, -12)).Add<Camera>(), "main");
            // A centre at -1 and a height of 2 put the top of the ground at 0, where the figures
            // are spawned.
            scene.Create("Ground").Add<BoxCollider>(static box => (box.Center, box.Size) = (new Vector3(0, -1, 0), new Vector3(40, 2, 20)));
            scene.Create("Navigation").Add<NavSurface>();
            PlaySetServices.AddTo(scene);
        }));
        HashSet<string> heard = [];
        using IDisposable listening = stage.Get<SoundSystem>().Started.Subscribe(sound => heard.Add(LooksReader.NameOf(sound.Clip.Name)));
        foreach (Figure figure in Figures)
        {
            SceneObject template = CastFigure.Make(figure);
            foreach (AnimatorParameter order in figure.Body.Controller.Parameters)
            {
                // Seeded anew, chance starts alike for each order, however many came before it.
                Rng.Source.Seed(Dice);
                SceneObject somebody = template.Spawn(Vector3.Zero, Quaternion.Identity);
                stage.Run(0.1f);
                // What was heard in the 0.1 seconds after he was spawned is no answer to the
                // order.
                heard.Clear();
                Tell(somebody.GetInChildren<Animator>()!, order);
                string name = $"{figure.Name} told {order.Name}";
                foreach (float moment in Moments)
                {
                    // Each run goes on from the last, so the looks come 0.35 and then 1 second
                    // after the order. Both are noted under the same name.
                    stage.Run(moment);
                    NoteBody(looks, name, somebody, stage.Get<Visibility>().Cameras[0]);
                }

                foreach (string sound in heard)
                {
                    looks.Note(name, "heard", LookValue.Parse(sound));
                }

                somebody.DestroyNow();
            }
        }

        return looks;
    }

    /// <summary>
    /// An order of another kind would pass untold, and the figure would still be noted under its
    /// name.
    /// </summary>
    private static void Tell(Animator animator, AnimatorParameter order)
    {
        switch (order.Kind)
        {
            case ParameterKind.Float:
                animator.SetFloat(order.Name, 1);
                break;
            case ParameterKind.Bool:
                animator.SetBool(order.Name, true);
                break;
            case ParameterKind.Trigger:
                animator.SetTrigger(order.Name);
                break;
        }
    }

    private static void NoteBody(Looks looks, string name, SceneObject somebody, Camera eye)
    {
        foreach ((string trait, LookValue value) in FormNumbers.Of(somebody.GetInChildren<SkinnedMeshRenderer>()!, eye))
        {
            // Bones are counted in white and with fixed weights, so surface, colour and light stay
            // the same in any pose: eight bones give a surface of 1 + 2 + ... + 7 + 1 = 29. Only
            // these two traits tell how he holds himself.
            if (trait is "middle" or "reach")
            {
                looks.Note(name, trait, value);
            }
        }

        Vector4 face = somebody.Get<PrefabReferences>()!.FaceRenderer!.Overrides.GetVector("_Offset");
        // The face is recognised by its offset, which must match exactly, or First throws. Of its
        // name only what stands before the first underscore is noted.
        looks.Note(name, "face", LookValue.Parse(Expressions.All.First(shown => shown.OffsetLocation == new Vector2(face.X, face.Y)).Name.Split('_')[0]));
    }
}
