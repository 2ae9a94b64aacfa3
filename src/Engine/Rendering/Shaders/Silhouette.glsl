// What stands behind something shows as a coloured shape with a bright edge.
uniform vec4 _Color;
uniform float _Thickness;

#ifdef VERTEX
out vec3 world;
out vec3 normal;

void main()
{
    place(world, normal);
    gl_Position = toPicture(world);
    // Measured from the model's front, or its own near parts would count as something before it.
    vec4 front = toPicture(world + normalize(EYE - world) * _Thickness);
    gl_Position.z = front.z / front.w * gl_Position.w;
}
#else
in vec3 world;
in vec3 normal;

void main()
{
    float edge = 1.0 - max(dot(normalize(normal), normalize(EYE - world)), 0.0);
    Result = vec4(_Color.rgb, _Color.a * (0.35 + 0.65 * edge * edge));
}
#endif
