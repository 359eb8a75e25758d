using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Cast;
using Bravonauts.Content.Figures;

namespace Bravonauts.Content.PlaySets.AtHome;

/// <summary>
/// The room where the friends' band rehearses and everybody dances. All of it is in view at once.
/// Each corner of play is in a file of its own.
/// </summary>
public static class IndoorScene
{
    public const string Name = "KAH_indoor";

    public static void Build(Scene scene)
    {
        SceneObject services = PlaySetServices.AddTo(scene);
        BandRoomSet set = BandRoomSet.AddTo(scene);
        scene.Create("Paths").Add<NavSurface>();
        PlaySetCamera.AddTo(scene, new Vector3(0, 3.6f, -14), pitch: 2);
        PlaySetHandling.AddTo(services, front: (new Vector3(0, -0.5f, -3), new Vector3(BandRoomSet.Width - 1, 1, 1.6f)));
        set.Floor.Add<TouchInputComponent>();
        PlaySetHandling.AddWalks(services, set.Floor);

        BandRoom room = new(scene, services, set);
        services.Get<MonoCastingService>()!.startingCast =
        [
            AddHero(Heroes.Kippo, -1.9f, -1.9f),
            AddHero(Heroes.Twirlo, 3.1f, 0.6f),
            AddHero(Heroes.Driftwing, 0.6f, -2.2f),
        ];
        BandRoomDisco.AddTo(room);
        HomeDoor.ToGarden(scene, set.WayOut.Add<TouchInputComponent>());

        MonoActor AddHero(Figure figure, float x, float z)
        {
            SceneObject hero = Character.Make(figure);
            hero.Transform.Position = new Vector3(x, 0, z);
            scene.Add(hero);
            return hero.Get<MonoActor>()!;
        }
    }
}

/// <summary>What the corners of the band room are built from.</summary>
internal sealed record BandRoom(Scene Scene, SceneObject Services, BandRoomSet Set);
