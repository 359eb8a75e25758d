using Bravonauts.Music;
using Bravonauts.Places.Zoo;
using Bravonauts.SceneServices;
using R3;

namespace Bravonauts.Places.Tests;

/// <summary>Animals break out, hide, are found and led home, by whomever the child plays with.</summary>
public sealed class ZooTests : GameTest
{
    private readonly Finger finger;
    private readonly Scene zoo;
    private readonly ICastingService casting;
    private readonly ISceneEventsController events;

    public ZooTests()
    {
        AllPlaces.Register(Stage);
        zoo = Stage.Scenes.Open(SceneName.NightclawAnimalEscapades_main);
        finger = new Finger(Stage);
        Stage.Step();
        casting = zoo.Container.Require<ICastingService>();
        events = zoo.Container.Require<ISceneEventsController>();
    }

    private ZooGateActivity Gate => zoo.FindAll<ZooGateActivity>().Single();

    private HiddenAnimalsActivity Hidden => zoo.FindAll<HiddenAnimalsActivity>().Single();

    private ZooKeeperActivity KeepersWork => zoo.FindAll<ZooKeeperActivity>().Single();

    private List<HidingPlace> Places => [.. zoo.FindAll<HidingPlace>()];

    private Camera Camera => zoo.Container.Require<Camera>("main");

    private LostAnimalGroup Group => Gate.CurrentLostAnimalGroup.Value!;

    /// <summary>Rounds until every kind was out at least once, and two at least.</summary>
    [Fact]
    public void Every_animal_breaks_out_hides_is_found_and_comes_home_with_one_hero_after_the_other()
    {
        int parties = 0;
        events.OneShotEvents.Where(static told => told == ZooEvents.AllReturned).Subscribe(_ => parties++);
        HashSet<IActor> seen = [];
        string[] heroes = ["Nightclaw", "Kippo", "Zuvia"];
        for (int round = 0; round < 2 || seen.Count < Gate.allAnimals.Count; round++)
        {
            List<IActor> lost = WaitUntilHidden();
            Assert.Equal(3, lost.Count);
            seen.UnionWith(lost);
            MonoActor hero = Actor(heroes[round % heroes.Length]);
            foreach (IActor animal in lost)
            {
                Find(hero, animal);
            }

            LeadTo(hero, Gate.animalTargetPosition!.Position.X);
            Assert.True(Happens(() => parties == round + 1, within: 25), $"In round {round} not all came home: {string.Join(", ", Group.LostAnimals.Select(animal => $"{animal.Name} with {casting.GetActorOwner(animal)} at {animal.Place()}"))}");
            Assert.All(lost, animal => Assert.True(casting.IsOwner(animal, Gate)));
        }
    }

    private void Find(MonoActor hero, IActor animal)
    {
        HidingPlace place = Places.Single(one => one.Owner == animal);
        LeadTo(hero, place.Transform.Position.X);
        finger.Tap(place.SceneObject);
        Assert.True(Happens(() => animal.Has(Traits.Following), within: 8), $"{animal.Name} did not come out of {place.SceneObject.Name} at {place.Transform.Position}.");
        Assert.False(place.IsOwned);
    }

    private List<IActor> WaitUntilHidden()
    {
        Assert.True(Happens(() => Gate.CurrentLostAnimalGroup.Value is { LostAnimals.Count: > 0 } group && group.LostAnimals.TrueForAll(IsHidden), within: 45), "They did not hide.");
        return [.. Group.LostAnimals];
    }

    private bool IsHidden(IActor animal) => Places.Exists(place => place.hidingSpotPeg!.PeggedActors.Value == animal);

    /// <summary>Carries the hero along until the picture shows the place.</summary>
    private void LeadTo(MonoActor hero, float x)
    {
        Assert.True(Happens(() => hero.Has(Traits.Idle), within: 12), $"{hero.Name} has no time: {casting.GetActorOwner(hero)}");
        for (int drags = 0; MathF.Abs(hero.Transform.Position.X - x) > 1.5f; drags++)
        {
            Assert.True(drags < 30, $"{hero.Name} does not get from {hero.Transform.Position} to {x}.");
            float edge = Math.Clamp(Camera.WorldToViewport(new Vector3(x, 0.4f, -2.2f)).X, 0.08f, 0.92f);
            finger.Drag(hero, Spot.Viewport(edge, 0.3f), 0.7f);
            Stage.Run(1);
        }

        Stage.Run(1.5f);
    }

    private MonoActor Actor(string name) => zoo.FindAll<MonoActor>().First(actor => actor.SceneObject.Name.StartsWith(name, StringComparison.Ordinal));
}
