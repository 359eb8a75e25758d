using System.Numerics;
using Bravonauts.Behaviours;
using Bravonauts.Cameras;
using Bravonauts.Casting;
using Bravonauts.Content;
using Bravonauts.Stories;
using R3;

namespace Rehearsals.Tests;

/// <summary>Scenes with three sound toys and one that has a fault.</summary>
internal static class BrokenToys
{
    public static SceneDefinition Scene<T>(string name) where T : Component, new() => new(name, 2, scene =>
    {
        scene.Container.Bind(scene.Create("Camera", new Vector3(0, 0, -10)).Add<Camera>(), "main");
        for (int i = 0; i < 3; i++)
        {
            Place(scene, $"Sound{i}", i - 2).Add<Hopper>();
        }

        Place(scene, "Broken", 1).Add<T>();
    });

    private static SceneObject Place(Scene scene, string name, float x)
    {
        SceneObject toy = scene.Create(name, new Vector3(x * 1.5f, 0, 0));
        toy.Add<BoxCollider>();
        return toy;
    }

    public class Hopper : Component, IPointerDownHandler
    {
        public virtual void OnPointerDown(PointerData data)
        {
            Tweens.Complete(Transform);
            Transform.PunchPosition(Vector3.UnitY, 0.3f);
        }
    }

    /// <summary>Takes Escape for a wish to end the game.</summary>
    public sealed class Quitter : Component
    {
        protected override void OnUpdate()
        {
            if (Stage.Get<Keyboard>().WentDown(Key.Escape))
            {
                Stage.Get<Device>().Quit();
            }
        }
    }

    /// <summary>Its story gets on with each tap, but never beyond the second.</summary>
    public sealed class Dawdler : Hopper, IPointerClickHandler, IStory
    {
        private int taps;

        object? IStory.Progress => (Taps: taps, "of many");

        IEnumerable<object?>? IStory.Toys => [this];

        public void OnPointerClick(PointerData data) => taps = Math.Min(2, taps + 1);
    }

    public sealed class Thrower : Hopper
    {
        private int taps;

        public override void OnPointerDown(PointerData data)
        {
            base.OnPointerDown(data);
            if (++taps == 15)
            {
                throw new InvalidOperationException("Ouch.");
            }
        }
    }

    /// <summary>Follows one finger, and forgets to let go when it was dragged.</summary>
    public sealed class Sulker : Hopper, IPointerClickHandler
    {
        private PointerData? owner;

        public override void OnPointerDown(PointerData data)
        {
            if (owner == null)
            {
                owner = data;
                base.OnPointerDown(data);
            }
        }

        public void OnPointerClick(PointerData data) => owner = owner == data ? null : owner;
    }

    /// <summary>Sinks in a little whenever it is touched again too soon.</summary>
    public sealed class Sinker : Hopper
    {
        private float last;

        public override void OnPointerDown(PointerData data)
        {
            base.OnPointerDown(data);
            Transform.LocalScale *= Time.Now - last < 0.5f ? 0.97f : 1;
            last = Time.Now;
        }
    }

    /// <summary>Looks another way from one frame to the next.</summary>
    public sealed class Turner : Body
    {
        public override void OnPointerDown(PointerData data) => body.LocalEulerAngles += new Vector3(0, 90, 0);
    }

    /// <summary>Is here in one frame and there in the next.</summary>
    public sealed class Leaper : Body
    {
        public override void OnPointerDown(PointerData data) => body.LocalPosition = new Vector3(body.LocalPosition.X > 0 ? 0 : 1.5f, 0, 0);
    }

    /// <summary>Throws the whole picture about.</summary>
    public sealed class Quaker : Hopper
    {
        public override void OnPointerDown(PointerData data)
        {
            base.OnPointerDown(data);
            Transform eye = SceneObject.Scene!.FindAll<Camera>()[0].Transform;
            Tweens.Complete(eye);
            eye.ShakePosition(new Vector3(3), 0.6f);
        }
    }

    /// <summary>Has a ball and a pole that are there, or gone, from one frame to the next. The pole goes into its foot.</summary>
    public sealed class Popper : Component, IPointerDownHandler
    {
        private SceneObject ball = null!;
        private Transform foot = null!;

        public void OnPointerDown(PointerData data)
        {
            Tweens.Complete(Transform);
            Transform.PunchScale(Vector3.UnitX * 0.1f, 0.3f);
            ball.SetActive(!ball.ActiveSelf);
            foot.LocalScale = new Vector3(ball.ActiveSelf ? 1 : 0.001f);
        }

        protected override void OnStart()
        {
            ball = new SceneObject("Ball", Transform, Vector3.UnitY);
            ball.Add<MeshRenderer>(it => (it.mesh, it.SharedMaterial) = (Shapes.Ball(0.5f), new Material("Red", Shaders.Plastic)));
            foot = new SceneObject("Foot", Transform, new Vector3(2, 0, 0)).Transform;
            new SceneObject("Pole", foot, Vector3.UnitY).Add<MeshRenderer>(it =>
                (it.mesh, it.SharedMaterial) = (Shapes.Box(new Vector3(0.6f, 2, 0.6f)), new Material("Blue", Shaders.Plastic)));
        }
    }

    public abstract class Body : Component, IPointerDownHandler
    {
        private protected Transform body = null!;

        public abstract void OnPointerDown(PointerData data);

        protected override void OnStart()
        {
            body = new SceneObject("Body", Transform).Transform;
            SceneObject.Add<SoftBody>(it => it.body = body);
        }
    }

    /// <summary>Goes to and fro all the time, and its lid sinks in a little whenever it is touched again too soon.</summary>
    public sealed class Drifter : Component, IPointerDownHandler
    {
        private Transform lid = null!;
        private float last;

        public void OnPointerDown(PointerData data)
        {
            Tweens.Complete(lid);
            lid.PunchPosition(Vector3.UnitY, 0.3f);
            lid.LocalScale *= Time.Now - last < 0.5f ? 0.97f : 1;
            last = Time.Now;
        }

        protected override void OnStart() => lid = new SceneObject("Lid", Transform, Vector3.UnitY).Transform;

        protected override void OnUpdate() => Transform.Position += new Vector3(MathF.Sin(Time.Now) * 0.002f, 0, 0);
    }

    public sealed class Litterer : Hopper
    {
        public override void OnPointerDown(PointerData data)
        {
            base.OnPointerDown(data);
            for (int i = 0; i < 5; i++)
            {
                SceneObject.Scene!.Create("Litter");
            }
        }
    }

    public sealed class Mumbler : Hopper
    {
        public override void OnPointerDown(PointerData data)
        {
            base.OnPointerDown(data);
            Transform.PlaySound("sfx_mumble");
        }
    }

    public sealed class Eavesdropper : Hopper
    {
        private readonly Subject<int> gossip = new();

        public override void OnPointerDown(PointerData data)
        {
            base.OnPointerDown(data);
            for (int i = 0; i < 5; i++)
            {
                gossip.Subscribe(_ => { });
            }
        }
    }

    /// <summary>Sound: for a good while it hears of something new each second, and then knows it all.</summary>
    public sealed class Learner : Hopper
    {
        private const int Lessons = 200;

        private readonly Subject<int> news = new();
        private int heard;

        protected override void OnUpdate()
        {
            if (heard < Lessons && heard < Time.Now)
            {
                heard++;
                news.Subscribe(_ => { });
            }
        }
    }

    /// <summary>Has a pane before it that nobody sees.</summary>
    public sealed class Exhibit : Hopper
    {
        protected override void OnStart()
        {
            SceneObject.Add<MeshRenderer>(it => (it.mesh, it.SharedMaterial) = (Shapes.Ball(0.5f), new Material("Red", Shaders.Plastic)));
            SceneObject.Scene!.Create("Pane")
                .Add<BoxCollider>(pane => (pane.Center, pane.Size) = (Transform.Position - Vector3.UnitZ, new Vector3(1, 0.6f, 0.1f)));
        }
    }

    /// <summary>Its ball goes when it is touched, and it is felt far beside.</summary>
    public sealed class Ghost : Hopper
    {
        private MeshRenderer ball = null!;

        public override void OnPointerDown(PointerData data)
        {
            base.OnPointerDown(data);
            ball.Enabled = false;
        }

        protected override void OnStart()
        {
            ball = SceneObject.Add<MeshRenderer>(it => (it.mesh, it.SharedMaterial) = (Shapes.Ball(0.5f), new Material("Red", Shaders.Plastic)));
            SceneObject.Add<BoxCollider>(air => (air.Center, air.Size) = (new Vector3(2.5f, 0, 0), new Vector3(4, 4, 1)));
        }
    }

    /// <summary>Begins to hum at each touch, and never ends.</summary>
    public sealed class Hummer : Hopper
    {
        public override void OnPointerDown(PointerData data)
        {
            base.OnPointerDown(data);
            SceneObject.Add<AudioSource>(it => (it.clip, it.loop) = (GameSounds.ClipOf("Rides", "wheel_loop"), true)).Play();
        }
    }

    /// <summary>Keeps Kippo where and as nobody should be.</summary>
    public sealed class Hold : Component
    {
        public Vector3 place;
        public float size;
        public float tilt;

        protected override void OnLateUpdate()
        {
            if (Time.Now > 2)
            {
                Transform kippo = SceneObject.Scene!.FindAll<MonoActor>().First(static actor => actor.SceneObject.Name == "Kippo_Character").Transform;
                (kippo.Position, kippo.LocalScale, kippo.LocalEulerAngles) = (place, new Vector3(size), new Vector3(0, 180, tilt));
            }
        }
    }

    /// <summary>Sound, in a picture that shows more above in a narrow window.</summary>
    public sealed class Framed : Hopper
    {
        protected override void OnStart() => KeepsWidth.Of(SceneObject.Scene!.Container.Get<Camera>("main")!);
    }

    /// <summary>Sound, but somebody sits on it who is never still.</summary>
    public sealed class Carrier : Component, IPointerDownHandler
    {
        public void OnPointerDown(PointerData data)
        {
            Tweens.Complete(Transform);
            Transform.PunchScale(Vector3.UnitX * 0.3f, 0.3f);
        }

        protected override void OnStart()
        {
            SceneObject rider = new("Rider", Transform, Vector3.UnitY);
            rider.Add<BoxCollider>();
            rider.Add<Fidget>();
        }
    }

    private sealed class Fidget : Hopper
    {
        protected override void OnUpdate()
        {
            float sway = MathF.Sin(Time.Now * 5);
            Transform.LocalPosition = Transform.LocalPosition with { X = sway * 0.1f };
            Transform.LocalEulerAngles = new Vector3(0, sway * 10, 0);
            Transform.LocalScale = new Vector3(1 + sway * 0.1f);
        }
    }
}
