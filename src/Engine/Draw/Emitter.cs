using System.Numerics;
using System.Runtime.InteropServices;

namespace Felt;

/// <summary>A particle emitter. Its particles scale with the object, and are removed when it is deactivated.</summary>
public sealed class Emitter : Visual
{
    // Limits how far particles jump after a long frame.
    private const float LongestStep = 0.2f;

    // The mesh is only needed during Draw, so all emitters share one.
    private static readonly Static<Mesh> s_shape = new(static () => new Mesh());

    private readonly List<Particle> _particles = [];
    private Effect _effect = new();
    private Sprite? _sprite;
    private float _time, _due;

    private struct Particle
    {
        public Vector2 Position, Velocity;
        public float Age, Life, Size, Turn, Spin;
        public Color Tint;
    }

    public Effect Effect
    {
        get => _effect;
        set
        {
            if (value.Sprite is null)
                _sprite = null;
            else if (value.Sprite != _effect.Sprite)
                _sprite = Content.Load<Sprite>("art/" + value.Sprite);
            _effect = value;
            _particles.EnsureCapacity((int)MathF.Ceiling(value.Burst.High + value.Rate * value.Life.High));
        }
    }

    /// <summary>Whether playing starts whenever the emitter is enabled.</summary>
    public bool Auto { get; set; }

    /// <summary>Whether new particles are being emitted.</summary>
    public bool IsEmitting { get; private set; }

    /// <summary>True from <see cref="Play"/> until emitting has stopped and the last particle has expired.</summary>
    public bool IsPlaying => IsEmitting || Count > 0;

    public int Count => _particles.Count;

    public override Bounds WorldBounds
    {
        get
        {
            if (Count == 0)
                return default;
            Vector3 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (ref readonly Particle particle in CollectionsMarshal.AsSpan(_particles))
            {
                (Vector3 at, var half) = (new Vector3(particle.Position, 0), new Vector3(particle.Size / 2, particle.Size / 2, 0));
                (min, max) = (Vector3.Min(min, at - half), Vector3.Max(max, at + half));
            }
            return new Bounds(min, max).Transform(Space);
        }
    }

    // Particles of a trail are in world space, others in the object's space.
    private Matrix4x4 Space => _effect.Trail ? Matrix4x4.CreateTranslation(0, 0, Transform.Position.Z) : Transform.World;

    /// <summary>Restarts emitting; existing particles continue.</summary>
    public void Play()
    {
        if (!IsAlive)
            return;
        _time = _due = 0;
        IsEmitting = true;
        Emit((int)MathF.Round(_effect.Burst.Pick()));
    }

    /// <summary>Advances the particles at once by this many seconds.</summary>
    public void Prewarm(float seconds)
    {
        for (; seconds > 0 && IsPlaying; seconds -= LongestStep)
            Advance(Math.Min(seconds, LongestStep));
    }

    /// <summary>Stops emitting; existing particles continue.</summary>
    public void Stop() => IsEmitting = false;

    /// <summary>Removes all particles.</summary>
    public void Clear()
    {
        _particles.Clear();
        Painter.Invalidate();
    }

    /// <summary>Adds this many particles at once, playing or not.</summary>
    public void Emit(int count)
    {
        if (!IsRunning)
            return;
        Effect effect = _effect;
        Matrix4x4 world = Transform.World;
        float scale = effect.Trail ? Transform.WorldScale.X : 1;
        _particles.EnsureCapacity(_particles.Count + count);
        for (; count > 0; count--)
        {
            var (sine, cosine) = MathF.SinCos(effect.Angle.Pick() * MathF.PI / 180);
            // The square root spreads them evenly over the disc.
            var (y, x) = MathF.SinCos(Engine.Random.NextSingle() * MathF.Tau);
            Vector2 position = new Vector2(x, y) * (MathF.Sqrt(Engine.Random.NextSingle()) * effect.Radius);
            _particles.Add(new Particle
            {
                Position = effect.Trail ? Vector2.Transform(position, world) : position,
                Velocity = new Vector2(cosine, sine) * (effect.Speed.Pick() * scale),
                Life = Math.Max(0.01f, effect.Life.Pick()),
                Size = effect.Size.Pick() * scale,
                Turn = effect.Turn.Pick(),
                Spin = effect.Spin.Pick(),
                Tint = effect.Tints.Count > 0 ? effect.Tints[Engine.Random.Next(effect.Tints.Count)] : Color.White,
            });
        }
        Painter.Invalidate();
    }

    protected internal override void OnEnable()
    {
        base.OnEnable();
        if (Auto)
            Play();
    }

    protected internal override void OnDisable()
    {
        base.OnDisable();
        Stop();
        Clear();
    }

    protected internal override void OnLateFrame()
    {
        if (IsPlaying)
            Advance(Math.Min(Time.Delta, LongestStep));
    }

    private void Advance(float delta)
    {
        Move(delta);
        if (IsEmitting)
        {
            _time += delta;
            _due += delta * _effect.Rate;
            int count = (int)_due;
            _due -= count;
            Emit(count);
            if (_effect.Duration > 0 ? _time >= _effect.Duration : _effect.Rate <= 0)
                IsEmitting = false;
        }
        Painter.Invalidate();
    }

    private void Move(float delta)
    {
        float scale = _effect.Trail ? Transform.WorldScale.X : 1, kept = MathF.Exp(-_effect.Drag * delta);
        int left = 0;
        Span<Particle> particles = CollectionsMarshal.AsSpan(_particles);
        foreach (ref Particle particle in particles)
        {
            particle.Age += delta;
            if (particle.Age >= particle.Life)
                continue;
            particle.Velocity = particle.Velocity * kept + new Vector2(0, _effect.Gravity * scale * delta);
            particle.Position += particle.Velocity * delta;
            particle.Turn += particle.Spin * delta;
            particles[left++] = particle;
        }
        CollectionsMarshal.SetCount(_particles, left);
    }

    protected internal override void Draw(Batch batch, float alpha, Rect? clip)
    {
        // Clearing the mesh invalidates the frame: an idle emitter must not cause continuous redraws.
        if (Count == 0)
            return;
        Mesh mesh = s_shape.Value!;
        mesh.Clear();
        float aspect = _sprite is null ? 1 : _sprite.Size.X / _sprite.Size.Y;
        foreach (ref readonly Particle particle in CollectionsMarshal.AsSpan(_particles))
        {
            float age = particle.Age / particle.Life, half = particle.Size * (_effect.Grow?.At(age) ?? 1) / 2;
            Color color = particle.Tint * (_effect.Color?.At(age) ?? Color.White);
            var (sine, cosine) = MathF.SinCos(particle.Turn * MathF.PI / 180);
            Vector2 right = new Vector2(cosine, sine) * (half * aspect), up = new Vector2(-sine, cosine) * half;
            int first = AddVertex(mesh, particle.Position - right - up, new Vector2(0, 0), color);
            AddVertex(mesh, particle.Position - right + up, new Vector2(0, 1), color);
            AddVertex(mesh, particle.Position + right + up, new Vector2(1, 1), color);
            AddVertex(mesh, particle.Position + right - up, new Vector2(1, 0), color);
            mesh.Triangle(first, first + 1, first + 2);
            mesh.Triangle(first, first + 2, first + 3);
        }
        // The sprite is requested at the largest possible size: the largest current size changes with every burst, and each size would be
        // painted again.
        float height = _effect.Size.High * (_effect.Trail ? Transform.WorldScale.X : Transform.WorldScale.Y);
        if (height > 0)
        {
            Patch patch = _sprite?.At(new Vector2(height * aspect, height)) ?? default;
            batch.Add(mesh, Space, patch, Color.White.WithAlpha(alpha), default, clip);
        }
    }

    private static int AddVertex(Mesh mesh, Vector2 at, Vector2 uv, Color color) => mesh.Add(new Vector3(at, 0), uv, color);
}
