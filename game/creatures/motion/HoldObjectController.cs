namespace Mollips;

/// <summary>Puts things into a creature's paws, or wings.</summary>
public sealed class HoldObjectController : Component
{
    public required SceneObject rightPawObject, leftPawObject, rightWingObject, leftWingObject;

    string animalKey = "";
    SceneObject? attachedObject;

    public void Init(string animalKey) => this.animalKey = animalKey;

    /// <summary>Takes out what it held before.</summary>
    public void AttachObjectToHand(SceneObject thing, Hand hand)
    {
        RemoveAttachedObject();
        bool isBird = AnimalManagerData.Instance?.GetValue(animalKey).type == AnimalData.AnimalType.Bird;
        SceneObject holder = hand == Hand.Left
            ? (isBird ? leftWingObject : leftPawObject)
            : (isBird ? rightWingObject : rightPawObject);
        thing.Transform.SetParent(holder.Transform);
        thing.Transform.LocalPosition = Vector3.Zero;
        attachedObject = thing;
    }

    public void RemoveAttachedObject()
    {
        if (attachedObject != null) attachedObject.Transform.SetParent(null);
        attachedObject = null;
    }
}
