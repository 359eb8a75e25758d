using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Everyday;
using Bravonauts.Handling;
using Bravonauts.TapToys;
using R3;

namespace Bravonauts.Content.Kits;

/// <summary>A shield on a stand. A tap lets a hero show how it throws one and catches it again.</summary>
public static class ShieldStand
{
    public static SceneObject AddTo(Scene scene, Standing place, RideColors colors, MonoActor thrower)
    {
        Model shield = Shield(colors);
        SceneObject stand = new Model("Shield stand", make =>
        {
            make.Can(0.42f, 0.12f, default, Bright.Silver, round: 0.05f);
            make.Rod(new Vector3(0, 0.05f, 0), new Vector3(0, 1, 0), 0.07f, Bright.Silver);
        }).AddTo(scene, place);
        shield.Make(stand.Transform, new Vector3(0, 1, -0.12f));
        ShieldThrowNEW show = stand.Add<ShieldThrowNEW>(it => it.shieldActor = Thing.Make(shield, Traits.Shield).Get<MonoActor>());
        stand.MakeTouchable();
        stand.Add<AnswersTouch>(it => it.soundGroup = "sfx_bell");
        CallsThrower call = stand.Add<CallsThrower>(it => (it.thrower, it.show) = (thrower, show));
        stand.Add<OnTapEvent>(tap => tap.tapEvent.Call(call, static it => it.Call()));
        return stand;
    }

    /// <summary>Lets these heroes take a shield from their back now and then when they are tapped, throw it and catch it.</summary>
    public static ThrowingShieldActivity GiveTo(Scene scene, RideColors colors, params List<MonoActor> heroes)
    {
        SceneObject throwers = scene.Create("Shield throwers");
        ListOfActorsSource source = throwers.Add<ListOfActorsSource>(it => it.actorsList = heroes);
        return throwers.Add<ThrowingShieldActivity>(it =>
            (it.actorSourceComponent, it.shieldPreafab) = (source, Thing.Make(Shield(colors), Traits.Shield).Get<MonoActor>()));
    }

    public static Model Shield(RideColors colors) => new("Shield", make =>
    {
        make.IsOffGround = true;
        make.Cutout(Outlines.Circle(0.42f), 0.1f, default, colors.Frame, round: 0.04f);
        make.Cutout(Outlines.Circle(0.3f), 0.1f, new Vector3(0, 0, -0.03f), colors.Trim, round: 0.02f);
        make.Cutout(Outlines.Star(0.22f), 0.1f, new Vector3(0, 0, -0.06f), colors.Car(0), round: 0.02f);
    });

    /// <summary>
    /// Who isn't in the picture comes to the stand first, or nobody would see him throw. On his way he belongs to it: else he would get bored, and
    /// be off to something else.
    /// </summary>
    private sealed class CallsThrower : Activity
    {
        private const float ArrivalRadius = 0.4f;
        private static readonly Vector3 Beside = new(-1.2f, 0, -1);

        [Required] public MonoActor? thrower;
        [Required] public ShieldThrowNEW? show;

        [Inject("main")]
        private readonly Camera mainCamera = null!;

        public void Call()
        {
            if (thrower!.IsSeenBy(mainCamera))
            {
                show!.Offer(thrower!);
            }
            else
            {
                Borrow(thrower!)?.FreeAfter(Can.GoTo.Arrive(thrower!, Transform.Position + Beside, ArrivalRadius)
                    .Where(static isThere => isThere)
                    .Do(_ => show!.Offer(thrower!)));
            }
        }
    }
}
