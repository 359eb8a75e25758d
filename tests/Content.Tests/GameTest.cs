using Bravonauts.Hands;

namespace Bravonauts.Tests;

/// <summary>Gives each test of the game a finger to play with, and a folder of its own for what the game writes.</summary>
public abstract class GameTest : StageTest, IDisposable
{
    protected GameTest()
    {
        Stage.Get<Folders>().Data = Folder;
        Finger = new Finger(Stage);
    }

    protected Finger Finger { get; }

    protected string Folder { get; } = Directory.CreateTempSubdirectory("bravonauts").FullName;

    /// <summary>What somebody does besides standing, walking or sitting.</summary>
    protected static bool Plays(IActor somebody, string move) =>
        somebody.GetActorComponent<IAnimatorComponent>()!.Animator.CurrentState(1).Name == move;

    protected static void GiveApple(MonoActor friend) => Give(friend, Thing.Make(Food.Apple));

    /// <summary>Somebody who has nothing to do gets a copy of it into the right hand.</summary>
    protected static void Give(MonoActor friend, SceneObject template)
    {
        MonoActor thing = template.Spawn(friend.Transform.Position, Quaternion.Identity).Get<MonoActor>()!;
        friend.SceneObject.Scene!.Container.Require<ICastingService>().RegisterActor(thing);
        Assert.True(friend.Get<NewActorInventoryActivity>()!.OfferActorPegging(thing, "hold",
            Can.HoldRight.Run<IHoldActorBehaviour>(friend).Behaviour!));
    }

    void IDisposable.Dispose()
    {
        Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
