/*
 * Builds a scene of bare ground for the figures that a subclass passes to the constructor, then
 * runs it for half a second, so that a test body starts with a cast that has settled in.
 */
namespace Bravonauts.Content.Tests.Figures;

/// <summary>A play-set with nothing but ground, on which the wanted figures stand two units apart.</summary>
public abstract class MeadowTest : StageTest
{
    protected MeadowTest(params Figure[] figures)
    {
        GameSounds.Register(Stage);
        Stage.Scenes.Open(new SceneDefinition("Meadow", 2, scene =>
        {
            scene.Container.Bind(scene.Create("Camera").Add<Camera>(camera => camera.Transform.Position = new Vector3(0, 2, -12)), "main");
            scene.Create("Ground").Add<BoxCollider>(box => (box.Center, box.Size) = (new Vector3(0, -1, 0), new Vector3(40, 2, 20)));
            scene.Create("Navigation").Add<NavSurface>();
            // The index sets the place: figure 0 stands at x = 0, figure 1 at x = 2, and Actors
            // keeps the order of the arguments.
            Actors = [.. figures.Select((figure, i) =>
            {
                SceneObject character = CastFigure.Make(figure);
                character.Transform.Position = new Vector3(i * 2, 0, 0);
                scene.Add(character);
                return character.Get<MonoActor>()!;
            })];
            PlaySetServices.AddTo(scene).Get<MonoCastingService>()!.startingCast = Actors;
        }));
        Stage.Run(0.5f);
    }

    protected MonoActor[] Actors { get; private set; } = [];
}
