using System.Numerics;
using Bravonauts.Casting;
using Bravonauts.Content.Modelling;
using Bravonauts.Content.Props;
using Bravonauts.Everyday;
using Bravonauts.Handling;
using Bravonauts.TapToys;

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
        stand.Add<OnTapEvent>(tap => tap.tapEvent.Call(show, it => it.Offer(thrower)));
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
}
