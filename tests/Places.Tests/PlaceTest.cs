using Bravonauts.Stories;
using Rehearsals;

namespace Bravonauts.Places.Tests;

/// <summary>Plays in the places of the game. They load in a single frame, so that a slow machine plays like a fast one.</summary>
public abstract class PlaceTest : GameTest
{
    protected PlaceTest()
    {
        Stage.Scenes.LoadsInOneFrame = true;
        AllPlaces.Register(Stage);
    }

    /// <summary>The scene that plays.</summary>
    protected Scene Here => Stage.Scenes.Active;

    /// <summary>Changes the scene as the game does. Some places greet a child who comes from the menu in their own way.</summary>
    protected void GoTo(string place, string? from)
    {
        Scene before = Here;
        Stage.Container.Require<ISceneLoadingService>().LoadScene(new SceneLoadingRequest(place, false, TransitionViewType.BlueLoading, from));
        Assert.True(Happens(() => Here != before && Here.Name == place, within: 5));
    }

    /// <summary>
    /// Notes what is switched on and what goes on without end. The answer is to be asked when a game is over: then all is as before.
    /// </summary>
    /// <param name="toys">What belongs to the game. Its parts have to be there again, and to stand as they did.</param>
    protected Action NoteHowItIs(params SceneObject[] toys)
    {
        // How somebody stands or moves at the moment tells nothing.
        Component[] on = [.. Here.FindAll<Component>().Where(static it => it.Enabled && it is not (NavObstacle or NavAgent))];
        HashSet<string> loops = [.. Loops()];
        (SceneObject Toy, Func<bool> IsAsBefore)[] noted = [.. toys.Select(static toy => (toy, ToyRound.Note(toy)))];
        return () =>
        {
            Happens(() => !Differences().Any(), within: 12);
            Assert.Equal([], Differences());
        };

        IEnumerable<string> Differences() => on.Where(static it => it.Exists() && !it.Enabled).Select(static it => $"{it} is off")
            .Concat(Loops().Except(loops).Select(static sound => $"{sound} goes on"))
            .Concat(noted.Where(static it => !it.IsAsBefore()).Select(static it => $"{it.Toy} is not as it was"));

        IEnumerable<string> Loops() => Stage.Get<SoundSystem>().Playing.Where(static sound => sound.IsLoop).Select(static sound => sound.Clip.Name);
    }

    /// <summary>How far something drives with its nose ahead until then; less than 0 if it backs.</summary>
    protected float WayAhead(Component vehicle, Func<bool> until, float within)
    {
        float ahead = 0;
        Vector3 before = vehicle.Transform.Position;
        Assert.True(Happens(() =>
        {
            // Out of the picture it may be put elsewhere.
            Vector3 way = vehicle.Transform.Position - before;
            ahead += way.Length() < 1 ? Vector3.Dot(way, vehicle.Transform.Forward) : 0;
            before = vehicle.Transform.Position;
            return until();
        }, within));
        return ahead;
    }

    /// <summary>In a wide place: the camera goes there, and stays.</summary>
    protected void LookAt(float x)
    {
        Assert.True(Here.TryLookAt(x));
        Stage.Run(0.1f);
    }
}
