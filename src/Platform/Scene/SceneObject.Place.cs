#pragma warning disable STAGE001 // the stage itself asks whether there is a parent at all: a destroyed child still has its place
using System.Numerics;

namespace Stage;

/// <summary>Where an object stands: beside its parent (local) and in the world. Angles turn counter-clockwise, y points up.</summary>
public sealed partial class SceneObject
{
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _world;
    private bool _worldIsKnown;

    /// <summary>Counts up each time the object or a parent moves: whoever keeps something computed from its place compares it.</summary>
    public int Moves { get; private set; }

    public Vector3 LocalPosition
    {
        get => _localPosition;
        set { if (_localPosition != value) { _localPosition = value; MarkMoved(); } }
    }

    public Quaternion LocalRotation
    {
        get => _localRotation;
        set { if (_localRotation != value) { _localRotation = value; MarkMoved(); } }
    }

    public Vector3 LocalScale
    {
        get => _localScale;
        set { if (_localScale != value) { _localScale = value; MarkMoved(); } }
    }

    /// <summary>Degrees about x, y and z; read back, each lies from 0 up to 360.</summary>
    public Vector3 LocalAngles
    {
        get => Turns.ToDegrees(_localRotation);
        set => LocalRotation = Turns.FromDegrees(value);
    }

    /// <summary>Degrees about its own z, for what lies flat.</summary>
    public float Angle
    {
        get => LocalAngles.Z;
        set => LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * (MathF.PI / 180));
    }

    public Vector3 Position
    {
        get => Parent != null ? Vector3.Transform(_localPosition, Parent.WorldMatrix) : _localPosition;
        set => LocalPosition = Parent != null ? Parent.ToLocal(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent != null ? Parent.Rotation * _localRotation : _localRotation;
        set => LocalRotation = Parent != null ? Quaternion.Normalize(Quaternion.Conjugate(Parent.Rotation) * value) : value;
    }

    /// <summary>The scales of all parents multiplied; exact while no parent is both stretched unevenly and turned.</summary>
    public Vector3 WorldScale
    {
        get => Parent != null ? Parent.WorldScale * _localScale : _localScale;
        set => LocalScale = Parent != null ? Divide(value, Parent.WorldScale) : value;
    }

    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (_worldIsKnown) return _world;
            _world = Matrix4x4.CreateScale(SolidScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
            _world.Translation = _localPosition;
            if (Parent != null) _world *= Parent.WorldMatrix;
            _worldIsKnown = true;
            return _world;
        }
    }

    /// <summary>A flat thing may be written with a depth scale of 0; that must not press its children into one layer.</summary>
    private Vector3 SolidScale => _localScale.Z == 0 ? _localScale with { Z = 1 } : _localScale;

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, WorldMatrix);

    /// <summary>The way back from <see cref="ToWorld"/>; along an axis scaled to 0 the answer is 0.</summary>
    public Vector3 ToLocal(Vector3 world)
    {
        var beside = (Parent != null ? Parent.ToLocal(world) : world) - _localPosition;
        return Divide(Vector3.Transform(beside, Quaternion.Conjugate(_localRotation)), SolidScale);
    }

    /// <summary>Turns it by degrees about an axis of its own.</summary>
    public void Turn(Vector3 axis, float degrees) =>
        LocalRotation = Quaternion.Normalize(_localRotation * Quaternion.CreateFromAxisAngle(Vector3.Normalize(axis), degrees * (MathF.PI / 180)));

    private static Vector3 Divide(Vector3 a, Vector3 b) =>
        new(b.X == 0 ? 0 : a.X / b.X, b.Y == 0 ? 0 : a.Y / b.Y, b.Z == 0 ? 0 : a.Z / b.Z);

    private void MarkMoved()
    {
        Moves++;
        _worldIsKnown = false;
        for (var i = 0; i < _children.Count; i++) _children[i].MarkMoved();
    }
}
