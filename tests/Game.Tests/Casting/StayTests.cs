using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Casting;
using R3;

namespace Bravonauts.Tests.Casting;

public sealed class StayTests : CastingTest
{
    private readonly Trait seated = new() { Name = "Seated" };

    [Theory]
    [InlineData("freed")]
    [InlineData("taken")]
    [InlineData("destroyed")]
    public void Whatever_is_tied_to_a_stay_ends_with_it_however_it_ends(string end)
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        Stage.Step();
        Bench bench = New<Bench>();
        var ended = new List<string>();
        Stay stay = bench.Take(kippo)!;
        stay.Mark(seated);
        stay.Ended.Subscribe(actor => ended.Add(actor.Name));
        Assert.True(kippo.Has(seated));
        Assert.Null(bench.Take(kippo));

        switch (end)
        {
            case "freed":
                stay.Free();
                break;
            case "taken":
                New<Bench>().Take(kippo);
                break;
            default:
                kippo.SceneObject.Destroy();
                break;
        }

        Stage.Step();
        Assert.False(kippo.Has(seated));
        Assert.Equal(["Kippo"], ended);
        Assert.Equal(end == "freed", kippo.Has(Idle));
    }

    [Fact]
    public void A_behaviour_of_an_asset_works_while_it_is_on_and_no_longer_than_its_actor()
    {
        MonoActor kippo = AddActor("Kippo", Vector3.Zero);
        var asset = new GlowSo { Name = "Glow", Tags = [new ScriptableBehaviourTag { Name = "Glow" }] };
        asset.AddActorBehaviour(kippo, PlaySet.Container);
        ISimpleBehaviour glow = kippo.GetActorBehaviours<ISimpleBehaviour>().Single();

        glow.Activate();
        glow.Activate();
        Assert.Equal(1, asset.Lamps);
        glow.Stop();
        Assert.Equal(0, asset.Lamps);
        glow.Activate();
        kippo.SceneObject.Destroy();
        Stage.Step();
        Assert.Equal(0, asset.Lamps);
        Assert.False(glow.IsActive.Value);
    }

    private sealed class Bench : Activity
    {
        public Stay? Take(IActor actor) => Borrow(actor);
    }

    private sealed class GlowSo : BehaviourSo<Glow, GlowSo>
    {
        public int Lamps { get; set; }

        protected override void Register(IActor actor, Glow behaviour) => actor.AddBehaviour<ISimpleBehaviour>(behaviour);
    }

    private sealed class Glow(IActor actor, GlowSo settings) : SimpleBehaviour<GlowSo>(actor, settings)
    {
        protected override void OnActive(CompositeDisposable work)
        {
            Settings.Lamps++;
            work.Add(Disposable.Create(() => Settings.Lamps--));
        }
    }
}
