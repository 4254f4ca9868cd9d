using System.Numerics;
using Engine;

/// <summary>Fits debug panels that were laid out for 1280 x 720 into the middle of any screen.</summary>
public static class IMGUITool
{
    /// <summary>A screen whose shape is this close to the design's is stretched to it.</summary>
    private const float AspectTolerance = 0.01f;

    public static Signal ScreenSizeChanged => Screen.Resized;

    public static float RatioX => Screen.PixelWidth / Design.X;

    public static float RatioY => Screen.PixelHeight / Design.Y;

    public static float OffsetX => (Design.X - Screen.DesignWidth) / 2;

    public static float OffsetY => (Design.Y - Screen.DesignHeight) / 2;

    /// <summary>The whole screen, in the design's units.</summary>
    private static Vector2 Design =>
        Math.Abs(Screen.CanvasWidth / Screen.CanvasHeight - Screen.DesignWidth / Screen.DesignHeight) < AspectTolerance
            ? new(Screen.DesignWidth, Screen.DesignHeight)
            : Screen.Canvas.Size;

    public static float Width(float width) => width * RatioX;

    public static float Height(float height) => height * RatioY;

    public static float PositionX(float x) => (OffsetX + x) * RatioX;

    public static float PositionY(float y) => (OffsetY + y) * RatioY;

    public static Rect Rect(float x, float y, float width, float height) =>
        new(PositionX(x), PositionY(y), Width(width), Height(height));

    public static Rect Convert(Rect rect) => Rect(rect.X, rect.Y, rect.Width, rect.Height);

    /// <summary>A button that can be dragged out of the way.</summary>
    /// <param name="mBound">Where its upper left corner may go.</param>
    public sealed class DragButton(Rect mPosition, Rect mBound)
    {
        /// <summary>A drag that is over sooner was a hasty click.</summary>
        private const float ClickSeconds = 0.2f;

        private bool mPressed;
        private bool mDraged;
        private double mStartedTime;
        private Rect mDragStartPosition;
        private Vector2 mMouseStartPosition;

        /// <returns>Whether it was clicked.</returns>
        public bool Draw(Gui gui, string text)
        {
            var isClicked = gui.Button(Convert(mPosition), text);
            var wasMoved = mPressed && mDraged && Time.UnscaledNow - mStartedTime > ClickSeconds;
            if (gui.IsHeld && !mPressed)
                (mDraged, mStartedTime, mDragStartPosition, mMouseStartPosition) = (
                    false,
                    Time.UnscaledNow,
                    mPosition,
                    Gui.Pointer
                );
            mPressed = gui.IsHeld;
            if (mPressed)
                Follow(Gui.Pointer - mMouseStartPosition);
            return isClicked && !wasMoved;
        }

        private void Follow(Vector2 way)
        {
            mDraged |= way != Vector2.Zero;
            mPosition = mPosition with
            {
                X = Math.Clamp(mDragStartPosition.X + way.X / RatioX, mBound.MinX, mBound.MaxX),
                Y = Math.Clamp(mDragStartPosition.Y + way.Y / RatioY, mBound.MinY, mBound.MaxY),
            };
        }
    }
}
