using Bravonauts.BrickBuilding;
using Bravonauts.Menus;

namespace Bravonauts.Places.Tests;

/// <summary>What a child likes it taps again and again. Whatever that brings has to go again, or the place fills up.</summary>
public sealed class TirelessTests : GameTest
{
    private const int Dozen = 12;

    [Theory]
    [MemberData(nameof(EveryPlace.Names), MemberType = typeof(EveryPlace))]
    public void A_dozen_taps_on_every_toy_leave_nothing_behind(string sceneName)
    {
        EveryPlace.Register(Stage);
        Scene scene = Stage.Scenes.Open(sceneName);
        scene.FindAll<WayOut>().ForEach(static door => door.Destroy());
        Stage.Run(2);
        string[] more = WhatADozenTapsLeave(scene);

        // Some things are made once and kept for the next time.
        Assert.Equal([], more.Length == 0 ? more : more.Intersect(WhatADozenTapsLeave(scene)));
    }

    /// <summary>Of each name how many there are. Bricks are meant to stay until somebody sweeps them up.</summary>
    private static Dictionary<string, int> Inventory(Scene scene) => scene.FindAll<Transform>(includeInactive: true)
        .Where(static place => place.SceneObject.GetInParents<BuildYourOwnBrick>() == null)
        .CountBy(static place => place.SceneObject.Name).ToDictionary();

    private string[] WhatADozenTapsLeave(Scene scene)
    {
        Dictionary<string, int> before = Inventory(scene);
        for (int round = 0; round < Dozen; round++)
        {
            foreach (TouchInputComponent toy in scene.FindAll<TouchInputComponent>())
            {
                if (toy.Exists() && ScreenPlaces.TryFindTouchable(toy.SceneObject, out Vector2 place))
                {
                    Finger.Tap(place);
                }
            }
        }

        Stage.Run(15);
        return [.. Inventory(scene).Where(kind => kind.Value - before.GetValueOrDefault(kind.Key) >= Dozen - 2).Select(static kind => kind.Key)];
    }
}
