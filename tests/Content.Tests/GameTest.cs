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

    /// <summary>Plays on until it is so, at most for so many seconds.</summary>
    protected bool Happens(Func<bool> deed, float within)
    {
        for (float end = Time.Now + within; Time.Now < end && !deed();)
        {
            Stage.Step();
        }

        return deed();
    }

    /// <summary>Somebody who has nothing to do gets something into the right hand.</summary>
    protected static void GiveApple(MonoActor friend)
    {
        MonoActor apple = Thing.Make(Food.Apple).Spawn(friend.Transform.Position, Quaternion.Identity).Get<MonoActor>()!;
        friend.SceneObject.Scene!.Container.Require<ICastingService>().RegisterActor(apple);
        Assert.True(friend.Get<NewActorInventoryActivity>()!.OfferActorPegging(apple, "hold", Can.HoldRight.Run<IHoldActorBehaviour>(friend).Behaviour!));
    }

    void IDisposable.Dispose()
    {
        Dispose();
        Directory.Delete(Folder, recursive: true);
    }
}
