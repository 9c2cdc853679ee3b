namespace Mollips;

/// <summary>A bubble beside a point of the world. It opens to the side where there is room and points back at it.</summary>
public abstract class GenericPurchasePopUp : UserInterfaceBase
{
    /// <summary>What it holds.</summary>
    public required RectTransform itemsHolder;

    /// <summary>The bubble's body, one of the two caps beside it, and its tip.</summary>
    public required RectTransform canvasRect, background, backgroundSide, arrow;

    /// <summary>Of the tip; it lies a little lower, wherever that points.</summary>
    public required RectTransform arrowShade;

    /// <summary>Nearer than this to an edge of the screen, as a share of its width, it opens to the other side.</summary>
    public float distLeft, distRight;

    public enum ContentDirection
    {
        Up,
        Down,
        Left,
        Right,
    }

    /// <param name="viewportPoint">What it points at.</param>
    /// <param name="overlapSize">How far it comes nearer: x of a bubble above or below, y of one beside.</param>
    /// <param name="overrideDistances">The distances are set already.</param>
    public void UpdatePosition(Vector2 viewportPoint, Vector2 overlapSize, bool overrideDistances)
    {
        Vector2 canvas = canvasRect.Size, body = background.Size * background.LocalScale.XY(), tip = arrow.Size;
        float side = backgroundSide.Size.X;
        rectTransform.AnchoredPosition = (viewportPoint - new Vector2(0.5f)) * canvas;
        if (!overrideDistances)
        {
            distLeft = ((3 * side) + tip.X) / canvas.X;
            distRight = ((3 * side) + (tip.X / 2)) / canvas.X;
        }

        ContentDirection direction = viewportPoint switch
        {
            { X: var x } when x > 1 - distRight => ContentDirection.Left,
            { X: var x } when x < distLeft => ContentDirection.Right,
            { Y: > 0.5f } => ContentDirection.Down,
            _ => ContentDirection.Up,
        };

        // Above and below, the body slides along so that it stays on the screen.
        float most = (body.X - tip.X) / 2, way = Math.Clamp(MathExtensions.Remap(viewportPoint.X, distLeft, 1 - distRight, 0, 1), 0, 1);
        float along = most * (1 - (2 * way)), up = (body.Y / 2) + tip.Y - overlapSize.X;
        float beside = (body.X / 2) + side + (tip.X / 2) - overlapSize.Y;
        (background.AnchoredPosition, float turn) = direction switch
        {
            ContentDirection.Up => (new Vector2(along, up), 0),
            ContentDirection.Down => (new Vector2(along, -up), 180),
            ContentDirection.Left => (new Vector2(-beside, 0), 90),
            _ => (new Vector2(beside, 0), -90f),
        };
        arrow.LocalAngle = arrowShade.LocalAngle = turn;
    }
}
